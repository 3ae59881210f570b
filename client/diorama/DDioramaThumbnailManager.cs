using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Thumbnails of homes, rendered on first use and then cached.</summary>
public sealed class DDioramaThumbnailManager : Component, IVornaComponent
{
    /// <summary>In interface units. Popups enlarge it by half, so it is rendered with two texels per unit.</summary>
    public const int DefaultTextureSize = 128;
    private const int Detail = 2;
    private const float CameraSize = 2.5f;

    private static readonly Vector3 PhotoOffset = new(0, -2.4f, 1);

    private SnapShotController? _snapShotController;

    public static DGameData GameData => DDataManager.Instance.GameData;
    public static DTextureCache TextureCache => DApplicationVorna.At<DTextureCache>();

    /// <summary>Does nothing.</summary>
    public void Init() { }

    /// <summary>Null for a home that can't be built.</summary>
    /// <param name="applyRegularSize">Scales the home to fill the picture, whatever the size of its land.</param>
    /// <param name="characterId">The toy to show in it, or -1.</param>
    public Texture? GetThumbnail(int dioramaId, int dioramaStep, bool applyRegularSize, int characterId) =>
        TextureCache.Get(GenerateThumbnailKey(dioramaId, dioramaStep, applyRegularSize, characterId), overwrite: false,
            () => GenerateSnapShot(dioramaId, dioramaStep, applyRegularSize, characterId));

    /// <summary>The home alone in its regular size, for an image.</summary>
    public static Sprite? SpriteOf(int dioramaId, int dioramaStep) =>
        DApplicationVorna.At<DDioramaThumbnailManager>().GetThumbnail(dioramaId, dioramaStep, true, -1) is { } picture
            ? Sprite.Of(picture) with { TexelsPerPoint = Detail }
            : null;

    public static string GenerateThumbnailKey(int dioramaId, int step, bool applyRegularSize, int characterId) =>
        $"dio_thumb_{dioramaId}_{step}_{applyRegularSize}_{(characterId >= 0 ? "with" : "without")}";

    public Texture? GenerateSnapShot(int dioramaId, int step, bool applyRegularSize, int characterId) =>
        DDioramaStage.CreateDioramaOnly(dioramaId, step, GameData.DioramaDescriptorManager) is { } stage
            ? GenerateSnapShot(stage, applyRegularSize, characterId)
            : null;

    /// <summary>The stage is destroyed afterwards, also after a failure.</summary>
    public Texture? GenerateSnapShot(DDioramaStage stage, bool applyRegularSize, int characterId)
    {
        var camera = _snapShotController ??= DApplicationVorna.At<DSnapShotManager>().GetController();
        try
        {
            camera.Initialize(true, CameraSize, 0);
            ChangeTextureSize(DefaultTextureSize * Detail, DefaultTextureSize * Detail);
            ClearTargets();
            if (characterId >= 0 && GameData.CharacterDescriptorManager.Find(characterId) is { } character)
                stage.AddCharacter(character, Resources.Load<TextAsset>($"Etc/BehaviorAssets/{character.DioramaDataDescriptor.Behavior}"));
            stage.Transform.LocalPosition = PhotoOffset;
            if (applyRegularSize) stage.FitInto(camera.Cam!);
            return camera.TakeSnapshot(stage.GameObject, stage.Transform.LocalPosition, DDioramaStage.GetRenderTexureLayerMask());
        }
        finally
        {
            stage.GameObject.DestroyNow();
            Dispose();
        }
    }

    public void ChangeTextureSize(int width, int height) => _snapShotController?.ChangeTextureSize(width, height);
    public void ClearTargets() => _snapShotController?.Clear();

    public void Dispose()
    {
        _snapShotController?.Dispose();
        _snapShotController = null;
    }
}
