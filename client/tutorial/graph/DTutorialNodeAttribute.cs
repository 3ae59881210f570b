namespace Vorna;

/// <summary>The parameters that a guide's caller passes to its pages.</summary>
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
