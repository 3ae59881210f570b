/*
 * Loads the assets it needs, then waits for keys in OnFrame. Key S puts a single thumbnail on the
 * two preview images, while key A starts a routine that goes through each home and step and saves
 * the pictures as PNG files.
 */
using System.Numerics;
using SkiaSharp;
using Vorna.Engine;

namespace Vorna;

/// <summary>For developers: key S shows one thumbnail, key A writes all of them into the folder of stored files.</summary>
public sealed class DDioramaSnapShotGenerator : Component
{
    public const string ThumbNailPath = "ThumbNail";

    [Wired] private RawImage _target = null!;
    [Wired] private Image _targetImage = null!;

    private bool _isLoaded;

    public bool doing { get; private set; }

    private static DDioramaThumbnailManager Thumbnails => DApplicationVorna.At<DDioramaThumbnailManager>();

    protected override void OnCreated() => StartRoutine(ToolAssets.Load(ToolAssets.OfHomes, () => _isLoaded = true));

    protected override void OnFrame()
    {
        if (!_isLoaded) return;
        if (Input.IsPressed(Key.A)) DoSnapshotAll();
        if (!Input.IsPressed(Key.S)) return;
        _target.Texture = Thumbnails.GetThumbnail(1, 3, false, -1);
        _targetImage.Sprite = _target.Texture?.ToSprite(Vector2.Zero, 100);
    }

    public void DoSnapshotAll()
    {
        // A second press during a run is ignored, so two routines never write the same files at
        // once.
        if (!doing) StartRoutine(WriteAll());
    }

    public static void ToFile(string path, Texture texture)
    {
        // Creates the folder on the first write and does nothing if it exists.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var png = texture.Image!.Encode(SKEncodedImageFormat.Png, 100);
        Storage.Write(path, png.AsSpan());
    }

    private IEnumerator<Wait> WriteAll()
    {
        doing = true;
        // The flag is cleared after the last picture and also when an exception ends the loop, so
        // that a new run can start.
        try
        {
            foreach (var home in GameData.DioramaDescriptorManager.GetDioramaDatas())
                for (int step = DDioramaStage.StartStepIndex; step <= home.MaxLevel; step++)
                {
                    Write(home.Id, step);
                    // One picture per frame lets the program go on running in between.
                    yield return Wait.Frame;
                }
        }
        finally { doing = false; }
    }

    private static void Write(int dioramaId, int step)
    {
        if (Thumbnails.GetThumbnail(dioramaId, step, true, -1) is not { } picture) return;
        // Home 3 at step 4 becomes 3_04.png. A failed write is logged and the loop goes on with
        // the next picture.
        try { ToFile(Path.Combine(Storage.DataFolder, ThumbNailPath, $"{dioramaId}_{step:D2}.png"), picture); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning(error.Message); }
    }
}
