/*
 * Keeps two flags for each cell of 8 by 8 texels: whether something in it is visible, and whether
 * something isn't fully opaque. The constructor gathers them line by line, and the queries look
 * for a flag in the cells that an area touches. Answers err towards false, because a single texel
 * marks its whole cell.
 */
using SkiaSharp;

namespace Vorna.Engine;

/// <summary>Records, cell by cell, where a texture is opaque and where it is transparent.</summary>
internal sealed class AlphaMap
{
    private const int Cell = 8;
    private const byte HasInk = 1, HasGaps = 2;

    private readonly byte[] _cells;
    private readonly int _columns, _rows;

    /// <summary>
    /// Rounds up, so a width of 20 gives 3 columns, the last only 4 texels wide. The pixels must be
    /// 32 bits each, with alpha in the top byte and no padding between lines.
    /// </summary>
    public AlphaMap(SKBitmap picture)
    {
        (_columns, _rows) = ((picture.Width + Cell - 1) / Cell, (picture.Height + Cell - 1) / Cell);
        _cells = new byte[_columns * _rows];
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        for (int y = 0, width = picture.Width, height = picture.Height; y < height; y++)
            AddLine(pixels.Slice(y * width, width), _cells.AsSpan(y / Cell * _columns, _columns));
    }

    public bool IsOpaque(SKRect texels) => !Any(HasGaps, texels);
    public bool IsEmpty(SKRect texels) => !Any(HasInk, texels);

    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.AggressiveOptimization)]
    private static void AddLine(ReadOnlySpan<uint> line, Span<byte> cells)
    {
        for (int column = 0; column < cells.Length; column++)
        {
            uint any = 0, all = uint.MaxValue;
            foreach (uint pixel in line.Slice(column * Cell, Math.Min(Cell, line.Length - column * Cell)))
                (any, all) = (any | pixel, all & pixel);
            // The combined alpha is 255 only if each one is: 255 and 128 give 128, which marks a
            // gap. Flags add up over the cell's lines, and a cell may have both.
            cells[column] |= (byte)((any != 0 ? HasInk : 0) | (all >> 24 != 255 ? HasGaps : 0));
        }
    }

    // Includes the texels around the area, because filtering reads them too.
    private bool Any(byte kind, SKRect texels)
    {
        // An area from 16 to 24 fills column 2 but checks columns 1 to 3, from 15 / 8 and 25 / 8.
        int left = Column(texels.Left - 1), right = Column(texels.Right + 1), bottom = Row(texels.Bottom + 1);
        for (int row = Row(texels.Top - 1); row <= bottom; row++)
            for (int column = left; column <= right; column++)
                if ((_cells[row * _columns + column] & kind) != 0) return true;
        return false;
    }

    /// <summary>
    /// Positions outside the picture count as its edge cells.
    /// </summary>
    private int Column(float x) => Math.Clamp((int)x / Cell, 0, _columns - 1);
    private int Row(float y) => Math.Clamp((int)y / Cell, 0, _rows - 1);
}
