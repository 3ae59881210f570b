using Vorna.Engine;

namespace Vorna;

/// <summary>Unstyled text, for what players wrote and for messages that may be shown before content is loaded.</summary>
public sealed class DUITextController : PlainText;
