/*
 * Cuts the pages out of the asset's bytes, decodes them in parallel, then builds the sprites, each
 * of which picks its page by index. The stream is read strictly forwards, as only the end of the
 * last page tells where the sprites begin.
 */
using System.Text;

namespace Vorna.Engine;

/// <summary>Reads an atlas as the content tool writes it: pages of pictures, then each sprite with its place on one of them.</summary>
static class AtlasReader
{
    public static SpriteAtlas Read(AssetData data)
    {
        using var reader = new BinaryReader(data.Open(), Encoding.UTF8);
        var pages = new ReadOnlyMemory<byte>[reader.ReadInt32()];
        for (int i = 0; i < pages.Length; i++)
        {
            // The position is taken after the length is read: the first page's length is at 4, so
            // its bytes start at 8.
            int length = reader.ReadInt32(), at = (int)reader.BaseStream.Position;
            pages[i] = data.Bytes.AsMemory(at, length);
            reader.BaseStream.Position = at + length;
        }
        var textures = new Texture[pages.Length];
        Parallel.For(0, pages.Length, i => textures[i] = Texture.Decode(pages[i].Span, $"{data.Name} {i + 1}")
            ?? throw new InvalidDataException("one of its pages is damaged"));

        var sprites = new Sprite[reader.ReadInt32()];
        // Arguments are evaluated as written, so their order here is the file's order.
        for (int i = 0; i < sprites.Length; i++)
            sprites[i] = new(reader.ReadString(), textures[reader.ReadInt32()],
                Area: new(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()),
                Pivot: new(reader.ReadSingle(), reader.ReadSingle()),
                TexelsPerUnit: reader.ReadSingle(), TexelsPerPoint: reader.ReadSingle(),
                Border: new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()));
        return new(data.Name, sprites);
    }
}
