namespace Vorna;

/// <summary>Where the finger points; the hand is on the other side.</summary>
public enum EDTutorialArrowDirect { Left, Right, Top, Down }
