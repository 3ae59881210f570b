/*
 * Turns the rows of the text table "CharacterResTable" into descriptors keyed by row id. Sprites
 * are fetched while a descriptor is being constructed, so DSpritePackManager must be ready to
 * serve them before Load(DGameData) runs; a pack that arrives later does not change descriptors
 * already built. Block colours come from another manager and are filled in by Link. Name and Theme
 * hold no text of their own and look their key up on each read.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A character's names and graphics.</summary>
public sealed class DCharacterResDescriptor(int id, CharacterResData.CharacterRes row) : Descriptor<int>(id)
{
    public string Series { get; } = row.Series;
    public string NameKey { get; } = row.NameKey;
    public string ThemeKey { get; } = row.ThemeKey;
    public string ResourceId { get; } = row.ResId;
    public Sprite? Thumbnail { get; } = Picture(EDAssetBundle.Sprite_CharacterThumbnail, row.ThumbResId);
    public Sprite? ThumbnailReverse { get; } =
        Picture(EDAssetBundle.Sprite_CharacterThumbnail, Reverse(row.ThumbReverseResId, row.ThumbResId));
    public Sprite? ThumbnailFace { get; } = Picture(EDAssetBundle.Sprite_CharacterThumbnailFace, row.FaceThumbResId);
    public Sprite? ThumbnailFaceReverse { get; } =
        Picture(EDAssetBundle.Sprite_CharacterThumbnailFace, Reverse(row.FaceThumbReverseResId, row.FaceThumbResId));
    public List<int> CharacterColorId { get; } = row.CharacterColorId;
    public string InGameAni1 { get; } = row.InGameAni_1;
    public string InGameAni2 { get; } = row.InGameAni_2;
    public string InGameAni3 { get; } = row.InGameAni_3;

    public string Name => StringDescriptor.GetString(NameKey);
    public string Theme => StringDescriptor.GetString(ThemeKey);
    /// <summary>
    /// Empty until Link has run, because the colours are looked up through DGameData.
    /// </summary>
    public List<DBlockColorDescriptor> BlockColorList { get; private set; } = [];

    private static Sprite? Picture(EDAssetBundle kind, string name) => DSpritePackManager.Instance.GetSprite(kind, name);
    /// <summary>
    /// Falls back when the cell is null, blank or the literal text "null": ThumbResId "a" with
    /// ThumbReverseResId "null" gives "a" for both pictures. The comparison is case-sensitive, so
    /// "NULL" would be taken as a picture name.
    /// </summary>
    private static string Reverse(string? name, string otherwise) => name == "null" || string.IsNullOrWhiteSpace(name) ? otherwise : name;

    public sealed class Manager : DescriptorManager<int, DCharacterResDescriptor>, IBundleDescriptorManager
    {
        public const string CHARACTER_TABLE_NAME = "CharacterResTable";

        public override void Load(DGameData gameData) =>
            Fill(gameData.GetTableData<CharacterResData>(CHARACTER_TABLE_NAME), row => new(row.Id, row));
        /// <summary>
        /// Reads nothing from the message; rows come only from the DGameData overload.
        /// </summary>
        public override void Load(IServerMessage message) => Clear();

        public override void Link(DGameData gameData)
        {
            foreach (var row in Values())
            {
                row.GameData = gameData;
                // Ids of zero or below are skipped, so [3, 0, 5] looks up 3 and then 5. The list
                // is built anew, so linking twice does not double the colours.
                row.BlockColorList = [.. row.CharacterColorId.Where(id => id > 0).Select(gameData.BlockDescriptorManager.GetBlockColor)];
            }
        }
    }
}
