namespace VUdozid;

/// <summary>Which members an instance window lists.</summary>
public sealed class MInstanceWindowStyle
{
    public bool visiblePublic = true, visiblePrivate = true;
    /// <summary>Leaves out inherited members.</summary>
    public bool visibleDeclareOnly = true;

    public void Copy(MInstanceWindowStyle target) =>
        (target.visiblePublic, target.visiblePrivate, target.visibleDeclareOnly) = (visiblePublic, visiblePrivate, visibleDeclareOnly);
}
