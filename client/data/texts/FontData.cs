/*
 * Gives the shape of a font table row: one language code with its list of fonts by style type.
 */
namespace Vorna;

/// <summary>The text table "FontTable".</summary>
public sealed class FontData : TextTable<FontData.Font>
{
    public sealed class Font
    {
        public string LanguageCode = "";
        public List<FontTypeInfo> FontTypeList = [];
    }

    public sealed class FontTypeInfo
    {
        public string Type = "", Name = "", Material = "";
    }
}
