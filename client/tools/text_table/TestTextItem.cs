/*
 * Pairs an entry that wraps one row of the game's text table with the list row that shows it:
 * SetData writes the key and the five translations into their labels, and OnActivate gives each
 * label the font material of its language.
 */
using Vorna.Engine;

namespace Vorna;

public sealed class TestTextItemDescription(GameTextData.GameText gameText) : DListBoxItemDescription
{
    public GameTextData.GameText GameText => gameText;
}

/// <summary>One text in all five languages, each in its own font.</summary>
public sealed class TestTextItem : DListBoxItem, IListItemViewData<TestTextItemDescription>
{
    [Wired] private Label _keyText = null!, _koText = null!, _enText = null!, _jaText = null!, _twText = null!, _thText = null!;

    public void SetData(TestTextItemDescription desc)
    {
        var row = desc.GameText;
        _keyText.Text = $"index:{row.Index} - key:{row.StringKey}";
        (_koText.Text, _enText.Text, _jaText.Text, _twText.Text, _thText.Text) = (row.Ko, row.En, row.Ja, row.Tw, row.Th);
    }

    public override void OnActivate()
    {
        SetFont(_keyText, EDLanguageType.EN);
        SetFont(_enText, EDLanguageType.EN);
        SetFont(_koText, EDLanguageType.KO);
        SetFont(_jaText, EDLanguageType.JA);
        SetFont(_twText, EDLanguageType.TW);
        SetFont(_thText, EDLanguageType.TH);
    }

    private static void SetFont(Label label, EDLanguageType language)
    {
        // When the manager has no material for a language, the label keeps the style it already
        // had.
        if (GameData.FontDescriptorManager.GetFontMaterial(DTextLabelController.StyleType.BASIC, language) is { } style)
            label.ApplyStyle(style);
    }
}
