/*
 * Names the text languages; GetString passes NONE when its caller chooses none.
 */
namespace Vorna;

public enum EDLanguageType { NONE = -1, JA, EN, KO, TW, TH }
