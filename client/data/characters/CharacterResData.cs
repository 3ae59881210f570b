/*
 * Defines the columns of a text table on the looks of characters; text and list fields start out
 * empty instead of null.
 */
namespace Vorna;

/// <summary>The text table "CharacterResTable".</summary>
public sealed class CharacterResData : TextTable<CharacterResData.CharacterRes>
{
    public sealed class CharacterRes
    {
        public int Index, Id;
        public string Series = "", NameKey = "", ThemeKey = "", ResId = "";
        public string ThumbResId = "", ThumbReverseResId = "", FaceThumbResId = "", FaceThumbReverseResId = "";
        public List<int> CharacterColorId = [];
        public string InGameAni_1 = "", InGameAni_2 = "", InGameAni_3 = "";
    }
}
