/*
 * Shows small toys on shelves in the world and one large toy in the interface, all playing the
 * same movement. Show loads the skeletons and keeps the state in two captured numbers, movement
 * and chosen. Play starts the current movement on the small toys and the large one; Choose swaps
 * the large toy's data and then calls Play. Flash runs as a routine on the large toy and changes
 * just its light.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class ToysPage : Page
{
    private static readonly string[] Names =
    [
        "Nubo", "Sarvi", "Wuli", "Zefi", "Rulo", "Mauno", "Fabi", "Tizo", "Yopi", "Iksi", "Ambo", "Lento",
    ];

    public override string About => "the twelve toys in all their movements, in the world and in the interface";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Toys");
        // Toys that did not load drop out, so later code counts with data.Length and not with the
        // twelve names.
        var data = Names.Select(Load).OfType<SkeletonData>().ToArray();
        if (data.Length == 0) return;

        var small = new List<SkeletonRenderer>();
        for (int i = 0; i < data.Length; i++)
        {
            // Four shelves to a row: i = 5 lands at x = 16 + 152 = 168 and y = 128 + 184 = 312.
            var shelf = Kit.Picture(ground, "panels/row", Kit.At(16 + 152 * (i % 4), 128 + 184 * (i / 4), 152, 176));
            var toy = new GameObject(data[i].Name).Add<SkeletonRenderer>();
            (toy.Data, toy.Animation, toy.Order) = (data[i], "idle_0", 1);
            // Stands the toy at half the shelf's width, 16 above its lower edge.
            toy.Transform.Position = shelf.Transform.LocalToWorld(new Vector3(76, -160, 0));
            toy.Transform.LocalScale = new Vector3(0.45f);
            small.Add(toy);
        }

        // An interface image hides world objects of the same order; inside one canvas the hierarchy decides.
        var stage = Kit.Picture(ground, "panels/sheet", Kit.At(16, 696, 608, 424));
        var large = Kit.Box(stage.Transform, "Toy", new RectTransform { AnchoredPosition = new(0, -162) }).Add<SkeletonGraphic>();
        large.Data = data[0];
        var told = Kit.Text(stage.Transform, "", Kit.At(104, 24, 400, 48), 32);
        int movement = 0, chosen = 0;

        void Play()
        {
            // The first toy's list serves them all, so the others need animations of the same
            // names.
            var animations = data[0].Animations;
            // Stores the wrapped index back, so the arrow buttons can simply count: with 10
            // animations, -1 becomes 9.
            var animation = animations[movement = (movement + animations.Count) % animations.Count];
            foreach (var toy in small.Append(large))
            {
                toy.Player!.Set(0, animation.Name, animation.Loops);
                // A movement that does not loop is followed by the idle one, with a delay of its
                // length plus 0.4, so a length of 1.2 gives 1.6.
                if (!animation.Loops) toy.Player.Add(0, "idle_0", true, animation.Length + 0.4f);
            }
            told.Text = animation.Name;
        }

        void Choose(int step)
        {
            chosen = (chosen + step + data.Length) % data.Length;
            large.Data = data[chosen];
            // Restarts the small toys too, which keeps them in step with the new large one.
            Play();
        }

        Kit.IconButton(stage.Transform, "second", "left", 16, 16, () => { movement--; Play(); });
        Kit.IconButton(stage.Transform, "second", "right", 496, 16, () => { movement++; Play(); });
        Kit.IconButton(stage.Transform, "quiet", "up", 16, 184, () => Choose(-1));
        Kit.IconButton(stage.Transform, "quiet", "down", 16, 288, () => Choose(1));
        Kit.IconButton(stage.Transform, "quiet", "again", 496, 184, () => large.Skeleton!.FlipX = !large.Skeleton.FlipX);
        Kit.IconButton(stage.Transform, "quiet", "star", 496, 288, () => large.StartRoutine(Flash(large)));
        Play();
    }

    private static IEnumerator<Wait> Flash(SkeletonRenderer toy)
    {
        for (float time = 0; time < 0.4f; time += Clock.Delta)
        {
            // Half a sine wave: 0 at the start, 0.7 at time 0.2 and back towards 0 at 0.4.
            float light = 0.7f * MathF.Sin(time / 0.4f * MathF.PI);
            toy.Light = new Color(light, light, light);
            yield return Wait.Frame;
        }
        // The last frame rarely falls exactly on 0.4, so the rest of the light is cleared here.
        toy.Light = Color.Black;
    }

    /// <summary>
    /// The bundle's file name is in lower case, while the asset inside keeps the capitals of the
    /// name. A bundle that does not open gives null.
    /// </summary>
    private static SkeletonData? Load(string name) =>
        Bundle.Open(ContentFolder.File("server", "Android", "AssetBundles", name.ToLowerInvariant()))?.Load<SkeletonData>(
            name + SkeletonReader.Data);
}
