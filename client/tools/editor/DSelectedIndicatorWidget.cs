using Vorna.Engine;

namespace Vorna;

/// <summary>The mark at the foot of an object that is selected in the editor.</summary>
public sealed class DSelectedIndicatorWidget : Component;
