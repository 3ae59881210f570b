using Vorna.Engine;

namespace Vorna;

/// <summary>A text without styles: for what players wrote, and for messages that may come before any content is there.</summary>
public sealed class DUITextController : PlainText;
