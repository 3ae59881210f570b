namespace Vorna.Content;

/// <summary>Places rectangles on pages, each as low as it fits (a skyline), so that little is left empty.</summary>
static class Packer
{
    private const int MaxSide = 4096;

    /// <summary>A whole page is uploaded to the GPU when one of its sprites is first drawn, so pages are kept small.</summary>
    private const int PreferredSide = 1024;

    /// <summary>The page and corner of each rectangle, and the size of each page.</summary>
    public static (List<(int Page, int X, int Y)> Places, List<(int Width, int Height)> Pages) Pack(
        IReadOnlyList<(int Width, int Height)> sizes, float scale)
    {
        // Pick the page width that wastes the least space: a power of two, or a multiple of the widest rectangle.
        int widest = sizes.Max(size => size.Width), highest = sizes.Max(size => size.Height);
        if (widest > MaxSide || highest > MaxSide)
            throw new InvalidDataException($"a sprite of {widest} x {highest} pixels is too large for an atlas page");
        int mostWidth = Math.Max((int)(PreferredSide * scale), widest), height = Math.Max((int)(PreferredSide * scale), highest);
        var widths = new[] { 256, 512, 1024, mostWidth }.Concat(Enumerable.Range(1, mostWidth / widest).Select(count => count * widest));
        return widths.Where(width => width >= widest).AsParallel().AsOrdered().Select(width => Pack(sizes, width, height))
            .MinBy(pack => pack.Pages.Count * 1e9 + pack.Pages.Sum(page => (double)page.Width * page.Height));
    }

    private static (List<(int Page, int X, int Y)> Places, List<(int Width, int Height)> Pages) Pack(
        IReadOnlyList<(int Width, int Height)> sizes, int width, int height)
    {
        var places = new (int, int, int)[sizes.Count];
        var skylines = new List<int[]>();
        foreach (int i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width))
        {
            var size = sizes[i];
            for (int page = 0; ; page++)
            {
                if (page == skylines.Count) skylines.Add(new int[width]);
                if (Place(skylines[page], size, height) is not { } at) continue;
                places[i] = (page, at.X, at.Y);
                Array.Fill(skylines[page], at.Y + size.Height, at.X, size.Width);
                break;
            }
        }
        return ([.. places], [.. skylines.Select(line => (width, line.Max()))]);
    }

    private static (int X, int Y)? Place(int[] skyline, (int Width, int Height) size, int height)
    {
        (int X, int Y)? best = null;
        for (int x = 0; x + size.Width <= skyline.Length; x++)
        {
            if (x > 0 && skyline[x] == skyline[x - 1]) continue;       // the same height as one further left is never better
            int y = skyline.AsSpan(x, size.Width).ToArray().Max();
            if (y + size.Height <= height && (best == null || y < best.Value.Y)) best = (x, y);
        }
        return best;
    }
}
