namespace Vorna.Engine;

/// <summary>Resizes its rectangle to the preferred size of its text or layout group.</summary>
public sealed class SizeFitter : Component, ILayout
{
    private bool _width, _height;

    [Wired]
    public bool Width
    {
        get => _width;
        set
        {
            _width = value;
            Layout.Changed(Transform);
        }
    }

    [Wired]
    public bool Height
    {
        get => _height;
        set
        {
            _height = value;
            Layout.Changed(Transform);
        }
    }

    protected internal override void OnEnabled() => Layout.Changed(Transform);
}
