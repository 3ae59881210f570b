/*
 * Fills a board with a 5 by 5 field of blocks and plays the effects of two asset bundles over its
 * middle, one at a time. Show loads and sorts the effects, then leaves the work to its local
 * function Play, which the three buttons call with -1, 0 or 1 and which Show calls once at the
 * end. The captured variables playing and number carry the state from press to press. An effect
 * with a Trail also goes to Mover, a component on the ground that leads it in a circle.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class EffectsPage : Page
{
    public override string About => "particles, trails and clips of the stage, one after another";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Effects");
        var board = Kit.Picture(ground, "panels/inner", Kit.At(40, 200, 560, 560));
        board.Color = Color.Parse("#56467A");
        var atlas = Open("sprite_ingame_block_normal_default")?.Load<SpriteAtlas>("Sprite_InGame_Block_Normal_Default");
        string[] colours = ["Red", "Orange", "Yellow", "Green", "Blue", "Purple", "Pink", "White"];
        var middle = board.Transform.LocalToWorld(new Vector3(280, -280, 0));
        for (int i = 0; i < 25; i++)
        {
            // The step of 3 shares no factor with 8, so eight blocks in a row differ in colour: i
            // = 0, 1, 2, 3 gives Red, Green, Pink, Orange.
            var block = new GameObject("Block").Add<SpriteRenderer>();
            (block.Sprite, block.Order) = (atlas?.Get("NormalBlock_" + colours[i * 3 % 8]), 1);
            // Both offsets run from -2 to 2, so block 12 lies exactly on the middle.
            block.Transform.Position = middle + new Vector3(i % 5 - 2, i / 5 - 2, 0) * (87 / Sprite.WorldScale);
        }

        // OfType drops bundles that did not open and assets that did not load as a GameObject.
        var effects = new[] { "ingamecommoneffect", "uicommoneffect" }.Select(Open).OfType<Bundle>()
            .SelectMany(bundle => bundle.AssetNames.Select(bundle.Load<GameObject>)).OfType<GameObject>()
            .OrderBy(effect => effect.Name, StringComparer.Ordinal).ToArray();
        // Leaving here also keeps Play from taking a remainder by zero.
        if (effects.Length == 0) return;
        var told = Kit.Text(ground, "", Kit.At(0, 792, 640, 48), 30);
        GameObject? playing = null;
        int number = 0;

        void Play(int step)
        {
            playing.Alive()?.Destroy();
            // Adding the length keeps the index from going negative: with 5 effects, a step of -1
            // from 0 gives (0 - 1 + 5) % 5 = 4.
            number = (number + step + effects.Length) % effects.Length;
            playing = effects[number].Instantiate();
            playing.Transform.Position = middle;
            // Effects made for the interface are measured in interface units.
            if (playing.Find("InPoints") != null) playing.Transform.LocalScale = new Vector3(1 / Sprite.WorldScale);
            foreach (var part in playing.GetAllBelow<Renderer>(inactive: true)) part.Order = 10;
            if (playing.Get<ClipPlayer>() is { } clips) clips.Play(clips.Clips[0].Name);
            // GetOrAdd reuses one Mover, so Fly can stop the circle of the effect before.
            if (playing.GetBelow<Trail>() != null) ground.GameObject.GetOrAdd<Mover>().Fly(playing.Transform, middle);
            told.Text = playing.Name;
        }

        Kit.IconButton(ground, "second", "left", 112, 872, () => Play(-1));
        Kit.Button(ground, "main", "Again", Kit.At(224, 872, 192, 96), () => Play(0));
        Kit.IconButton(ground, "second", "right", 432, 872, () => Play(1));
        Play(0);
    }

    private static Bundle? Open(string name) => Bundle.Open(ContentFolder.File("server", "Android", "AssetBundles", name));

    private sealed class Mover : Component
    {
        public void Fly(Transform thing, Vector3 middle)
        {
            StopRoutines();
            StartRoutine(Circle(thing, middle));
        }

        private static IEnumerator<Wait> Circle(Transform thing, Vector3 middle)
        {
            // The test comes before each move, so the routine ends by itself once Play has
            // destroyed the effect.
            for (float turn = 0; thing.Alive() != null; turn += Clock.Delta * 6)
            {
                thing.Position = middle + new Vector3(MathF.Cos(turn), MathF.Sin(turn), 0) * 2;
                yield return Wait.Frame;
            }
        }
    }
}
