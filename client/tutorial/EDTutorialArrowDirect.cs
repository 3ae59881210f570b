namespace Vorna;

/// <summary>The side from which the glove reaches for what it points at.</summary>
public enum EDTutorialArrowDirect { Left, Right, Top, Down }
