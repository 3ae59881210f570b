/*
 * Plans one PNG for each row of the portrait list and draws it only when the plan's callback runs.
 * Plan checks the row's words against the frames, the palette and the toys, then gathers the files
 * that the picture depends on. The callback stacks the frame's back, the toy's face clipped to the
 * window, the frame's front and the hats on one canvas.
 */
using System.Text.Json;
using SkiaSharp;

namespace Vorna.Content;

/// <summary>
/// Makes the portraits that the content server serves as pictures/portrait-NAME.png: a toy's face in a frame, one per line of
/// drawings/friends/portraits.txt.
/// </summary>
static class PortraitStep
{
    private const string List = "drawings/friends/portraits.txt", Toys = "drawings/toys/toys.json", Folder = "drawings/friends/";
    /// <summary>
    /// Side is in drawing units, so a portrait comes out at 128 * 1.5 = 192 pixels square.
    /// </summary>
    private const float Side = 128, PixelsPerUnit = 1.5f;

    /// <summary>
    /// The lower-case names match the JSON keys, which the serializer compares case-sensitively by
    /// default.
    /// </summary>
    private record Square(float x, float y, float w);
    private record Toy(string name, string drawing, Square face);

    /// <param name="Window">The outline within which the face shows, as an SVG path.</param>
    private record Frame(string Back, string? Front, Square Face, string Window);

    private static readonly Dictionary<string, Frame> Frames = new()
    {
        ["house"] = new("house-back", "house-front", new(24, 35, 84), "M25 82A39 37 0 0 1 103 82V108Q103 117 94 117H34Q25 117 25 108Z"),
        ["round"] = new("round-back", null, new(15, 14, 96), "M18 66A46 46 0 1 1 110 66A46 46 0 1 1 18 66Z"),
    };

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        if (!source.Has(List)) yield break;
        var toys = JsonSerializer.Deserialize<Toy[]>(source.Text(Toys))!;
        var palette = Palette.Read(source);
        foreach (var (number, words) in source.Rows(List))
        {
            // The first four words are required; any after them are hats, drawn in the order
            // given.
            if (words is not [var name, var frameName, var colourName, var toyName, .. var hats]
                || !Frames.TryGetValue(frameName, out var frame) || !palette.TryGetValue(colourName, out var colour)
                || Array.Find(toys, toy => toy.name == toyName) is not { } toy)
                throw source.Error(List, number, "a line has a name, 'house' or 'round', a colour, a toy and perhaps a hat");
            string back = $"{Folder}portrait/{frame.Back}.svg", body = $"drawings/toys/{toy.drawing}";
            var front = hats.Select(hat => $"{Folder}hats/{hat}.svg").ToList();
            // Goes before the hats, so that they are drawn over the frame's front.
            if (frame.Front != null) front.Insert(0, $"{Folder}portrait/{frame.Front}.svg");
            if (!front.All(source.Has)) throw source.Error(List, number, "there is no such hat");

            yield return new(PictureStep.Folder, "picture", $"portrait-{name}.png",
                [.. source.ToolSources("drawings"), Palette.File, Toys, back, body, .. front], string.Join(' ', words), () =>
            {
                using var recorder = new SKPictureRecorder();
                var canvas = recorder.BeginRecording(SKRect.Create(Side, Side));
                Drawing.Read(source, back, colour).Draw(canvas, 0, 0, 1);
                // The toy is read without a colour, so it must hold its own colours; the
                // portrait's colour paints only the frame and the hats.
                DrawFace(canvas, Drawing.Read(source, body, null), toy.face, frame);
                foreach (string file in front) Drawing.Read(source, file, colour).Draw(canvas, 0, 0, 1);
                return new Drawing(recorder.EndRecording()).ToPng(PixelsPerUnit);
            });
        }
    }

    private static void DrawFace(SKCanvas canvas, Drawing toy, Square face, Frame frame)
    {
        using var window = SKPath.ParseSvgPathData(frame.Window);
        // Maps the toy's face square onto the frame's. With a face at x 10, 42 wide, in the house
        // frame, the scale is 84 / 42 = 2 and the toy is drawn at 24 - 10 * 2 = 4, which puts the
        // face's left edge at 4 + 20 = 24.
        float scale = frame.Face.w / face.w;
        canvas.Save();
        // The clip must come before the drawing, and Restore lifts it so that the front and hats
        // may reach beyond the window.
        canvas.ClipPath(window, antialias: true);
        toy.Draw(canvas, frame.Face.x - face.x * scale, frame.Face.y - face.y * scale, scale);
        canvas.Restore();
    }
}
