using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps small pictures of dioramas.</summary>
public sealed class DDioramaThumbnailManager : Component, IVornaComponent
{
    public void Init() { }

    /// <summary>None as long as there are no pictures to take.</summary>
    /// <param name="dioramaId">Which.</param>
    /// <param name="dioramaStep">How far it has grown.</param>
    /// <param name="applyRegularSize">All in the same size.</param>
    /// <param name="characterId">Who stands in it, or -1.</param>
    public Texture? GetThumbnail(int dioramaId, int dioramaStep, bool applyRegularSize, int characterId) => null;
}
