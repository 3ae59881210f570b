using Vorna.Engine;

namespace Vorna;

/// <summary>Shows a toy's finished home in a picture, animated but without the toy, until it is cleared or disabled.</summary>
public sealed class DDioramaUIViewer : Component
{
    private const int TextureSize = 512;

    private SnapShotController? _snapShot;

    public void Initialize(int characterId, RawImage target)
    {
        Clear();
        var data = GameData;
        var home = data.CharacterDescriptorManager.Get(characterId).DioramaDataDescriptor;
        _snapShot = DApplicationVorna.At<DSnapShotManager>().GetController();
        DioramaWindow.Show(target, _snapShot, DDioramaStage.CreateDioramaOnly(home.Id, home.MaxLevel, data.DioramaDescriptorManager),
            TextureSize);
    }

    public void Clear()
    {
        _snapShot.Alive()?.Dispose();
        _snapShot = null;
    }

    protected override void OnDisabled() => Clear();
}
