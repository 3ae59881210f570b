namespace Vorna.Engine;

/// <summary>A selector that tries its children in random order.</summary>
public sealed class RandomSelector : Selector
{
    protected override void OnStart()
    {
        base.OnStart();
        for (int i = Children.Count - 1; i > 0; i--)
        {
            int other = Chance.Next(i + 1);
            (Children[i], Children[other]) = (Children[other], Children[i]);
        }
    }
}
