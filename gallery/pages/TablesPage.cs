/*
 * Shows rows from the game's tables in one scrolling list, with a button for each language. Show
 * applies the local tables and builds the view once; Fill then makes the rows anew for a language,
 * at first English. Fill sets the language, links the tables, destroys the old rows and lays out
 * what Rows yields. Rows is lazy, so its texts are looked up during the layout, after the language
 * has changed.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class TablesPage : Page
{
    /// <summary>
    /// A row and the gap below it take 128 units together.
    /// </summary>
    private const int Height = 120, Gap = 8;

    public override string About => "the game's tables with all that their rows refer to, in each language";

    public override void Show(RectTransform ground)
    {
        LocalTables.Apply();
        Kit.Frame(ground, "Tables");
        var view = Kit.Box(Kit.Picture(ground, "panels/sheet", RectTransform.Filling(8, 16, 8, 224)).Transform, "View", RectTransform.Filling(20, 28, 20, 20));
        view.Add<Mask>().Radius = 24;
        view.Add<Image>().Color = Color.Clear;
        // Hung from the view's top and stretched over its width; the height is zero until Fill
        // sets it from the number of rows.
        var content = new RectTransform { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = default };
        Kit.Box(view.Transform, "Rows", content);
        view.Add<ScrollView>().Content = content;

        (string Code, EDLanguageType Language)[] languages = [("EN", EDLanguageType.EN), ("KO", EDLanguageType.KO), ("JA", EDLanguageType.JA), ("TW", EDLanguageType.TW), ("TH", EDLanguageType.TH)];
        for (int i = 0; i < languages.Length; i++)
        {
            // A copy made inside the loop, so each button keeps its own language. A handler that
            // used i would find it at 5 after the loop, past the end of the array.
            var language = languages[i].Language;
            // The buttons are 112 wide with 12 between them: the last begins at 16 + 124 * 4 = 512
            // and ends at 624.
            Kit.Button(ground, "small-second", languages[i].Code, Kit.At(16 + 124 * i, 128, 112, 72), () => Fill(content, language));
        }
        Fill(content, EDLanguageType.EN);
    }

    private static void Fill(RectTransform content, EDLanguageType language)
    {
        // The language has to be set before Link, or the toys would take over their names in the
        // previous one.
        DDataManager.Instance.OptionData.LanguageType = language;
        var data = DDataManager.Instance.GameData;
        data.Link();   // toys take their names over when they are linked
        // The loop walks a copy of the children, so it doesn't depend on a collection that Destroy
        // may change.
        foreach (var old in content.Children.ToArray()) old.GameObject.Destroy();
        int count = 0;
        foreach (var (picture, title, detail) in Rows(data, data.StringDescriptorManager))
        {
            // count++ gives the row its index and then counts it: the third row has index 2 and
            // begins at 256.
            var row = Kit.Picture(content, "panels/row", Kit.At(0, count++ * (Height + Gap), 560, Height)).Transform;
            if (picture != null)
            {
                var image = Kit.Box(row, "Picture", Kit.At(12, 12, 96, 96)).Add<Image>();
                (image.Sprite, image.KeepsAspect, image.TakesTouches) = (picture, true, false);
            }
            // The texts begin at 124 with or without a picture, so all titles line up.
            Kit.Text(row, title, Kit.At(124, 12, 420, 40), 30, TextAlignment.Left).Fits = true;
            var text = Kit.Text(row, detail, Kit.At(124, 50, 420, 60), 20, TextAlignment.Left);
            (text.Wraps, text.Fits) = (true, true);
        }
        // Three rows make 384, the gap below the last one included; no rows make 0.
        content.Height = count * (Height + Gap);
    }

    /// <summary>
    /// An iterator that reads a table only when Fill reaches it. A null picture makes Fill leave
    /// the image out.
    /// </summary>
    private static IEnumerable<(Sprite? Picture, string Title, string Detail)> Rows(DGameData data, DStringDescriptorManager texts)
    {
        Sprite? Icon(string name) => DSpriteUtil.GetSprite(EDAssetBundle.SpriteAtlasCommonUI, name);

        // The first skill and the first block colour are shown, so a toy needs at least one of
        // each.
        foreach (var toy in data.CharacterDescriptorManager.Values())
        {
            var skill = toy.SkillList[0].SkillDescriptor;
            yield return (toy.ThumbnailFace, $"{toy.Name} · {toy.Theme} · {toy.Grade}", $"{skill.GetDescription(skill.DescKey)}\n{toy.DioramaDataDescriptor.DioramaName}, {toy.BlockColorList[0].ColorName}");
        }
        var blocks = data.BlockDescriptorManager;
        foreach (var color in blocks.GetBlockColorList())
            yield return (DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_Block_Normal_Default, color.BlockColorRes), $"{color.ColorName}", color.ColorHexValue);
        // The text takes two steps: the block's SkillId finds the skill, and the skill's DescKey
        // finds the text.
        foreach (var block in blocks.SkillBlockDescriptorManager.Values())
            yield return (DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_Block_Skill, block.ResId), $"{block.TemplateDescriptor.BlockType} {block.Id}", texts.GetString(data.SkillDescriptorManager.Get(block.SkillId).DescKey));
        foreach (var acting in blocks.BlockItemActingDescriptorManager.Values())
            yield return (DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_Block_Item, acting.ResourceId), acting.ItemType, $"{acting.Value}");
        foreach (var phase in blocks.PhaseEffectDescriptorManager.Values())
            yield return (DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_UI, phase.BgResId), texts.GetString(phase.StringKey), $"from {phase.BlockAmount} blocks");
        foreach (var word in blocks.BigMatchTextDescriptorManager.Values())
            yield return (null, texts.GetString(word.StringKey), $"from {word.BlockAmount} at once");
        foreach (var item in data.ItemDescriptorManager.Values())
            yield return (Icon(item.ItemIcon), texts.GetString(item.ItemName), texts.GetString(item.ItemDescription));
        foreach (var buff in data.BuffDescriptorManager.BuffDescriptorManager.Values())
            yield return (Icon(buff.BuffIcon), texts.GetString(buff.BuffNameKey), texts.GetString(buff.BuffDescKey, buff.BuffValue));
        foreach (var combo in data.InGameRuleDescriptorManager.ComboDescriptorManger.Values())
            yield return (null, $"{combo.ComboType}, combo {combo.ComboCount}", $"{combo.AvailableTime} s, step {combo.ComboStep}, +{combo.BonusPoint}");
        foreach (var tip in data.LoadingDataDescriptorManager.Values())
            yield return (DSpriteUtil.GetSprite(EDAssetBundle.Sprite_Loading, tip.TipResId), tip.SceneName, texts.GetString(tip.TipDescKey));
    }
}
