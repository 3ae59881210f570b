namespace Vorna;

/// <summary>What the caller of a guide hands to its pages.</summary>
public abstract class DTutorialNodeAttribute
{
    public virtual DTutorialNodeAttribute Clone() => (DTutorialNodeAttribute)MemberwiseClone();
}

public class DTutorialPopupNodeAttribute : DTutorialNodeAttribute
{
    public Action? CloseAction { get; set; }
}

public sealed class DTutorialCollectEventAttribute : DTutorialPopupNodeAttribute
{
    public string BundleName { get; set; } = "";
}
