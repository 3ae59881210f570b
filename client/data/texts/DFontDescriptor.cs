using Vorna.Engine;

namespace Vorna;

/// <summary>The fonts of a language, by the style of a text.</summary>
public sealed class DFontDescriptor(EDLanguageType id, FontData.Font row) : Descriptor<EDLanguageType>(id)
{
    public List<DFontTypeData> FontTypeList { get; } = row.FontTypeList.ConvertAll(font => new DFontTypeData(font));

    public sealed class Manager : DescriptorManager<EDLanguageType, DFontDescriptor>, ISystemDescriptorManager
    {
        public override void Load(DGameData gameData) =>
            Fill(gameData.GetTableData<FontData>("FontTable"), row =>
                new(DStringUtil.TryParseEnum(row.LanguageCode, EDLanguageType.NONE), row));

        public override void Load(IServerMessage message) => Clear();

        /// <summary>The full style, including outline and shadow.</summary>
        public TextStyle? GetFontMaterial(DTextLabelController.StyleType style, EDLanguageType languageCode) =>
            GetFontTypeData(style, languageCode)?.FontMaterial;

        private DFontTypeData? GetFontTypeData(DTextLabelController.StyleType style, EDLanguageType languageCode) =>
            Find(languageCode)?.FontTypeList.Find(font => font.FontType == style);

        // Agreed names that nothing uses at present.
        /// <summary>The plain style with the language's typeface; null if the table lacks the language or the style.</summary>
        public TextStyle? GetFontAsset(DTextLabelController.StyleType style, EDLanguageType languageCode) =>
            GetFontTypeData(style, languageCode)?.FontAsset;
    }

    // Agreed names that nothing uses at present.
    public EDLanguageType LanguageType => Id;
}

public sealed class DFontTypeData(FontData.FontTypeInfo row)
{
    public DTextLabelController.StyleType FontType { get; } = DStringUtil.TryParseEnum(row.Type, DTextLabelController.StyleType.NONE);
    public string FontName { get; } = row.Name;
    public string MaterialName { get; } = row.Material;
    public TextStyle FontAsset { get; } = new() { Font = row.Name };
    public TextStyle FontMaterial => field ??= FontType == DTextLabelController.StyleType.BASIC || MaterialName == "-"
        ? FontAsset
        : Resources.Find<TextStyle>("Fonts/" + MaterialName) ?? FontAsset;
}
