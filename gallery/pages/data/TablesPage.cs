/*
 * Shows the game's tables in five families, with one row of buttons for the language and one for
 * the family. Show applies the local tables and builds the sheet, then SetLanguage links the
 * tables and calls Open, which makes the rows. A family button calls Open directly, since the
 * language stays as it is. The methods that yield rows are lazy, so they read the tables while
 * Open lays the rows out. The family in view is remembered, so a change of language stays on it.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class TablesPage : Page
{
    private const int Height = 120, Gap = 8;

    /// <summary>
    /// One row of the list before it is laid out. Picture may be null, and then the text moves to
    /// the left.
    /// </summary>
    private readonly record struct Row(Sprite? Picture, string Title, string Detail);

    /// <summary>
    /// Pairs a button's label with the method that yields its rows. Show walks Languages and this
    /// array with one index, so they must have the same length, now five.
    /// </summary>
    private static readonly (string Name, Func<DGameData, IEnumerable<Row>> Rows)[] Families =
        [("Toys", Toys), ("Blocks", Blocks), ("Effects", Effects), ("Items", Items), ("Rules", Rules)];
    private static readonly EDLanguageType[] Languages =
    [
        EDLanguageType.EN, EDLanguageType.KO, EDLanguageType.JA, EDLanguageType.TW, EDLanguageType.TH,
    ];

    /// <summary>
    /// The parent of all rows. Show sets it, and must do so before Open runs.
    /// </summary>
    private RectTransform _content = null!;
    /// <summary>
    /// An index into Families, 0 for the toys at first. SetLanguage uses it to fill the same family
    /// again.
    /// </summary>
    private int _family;

    public override string About => "the game's tables with all that their rows refer to, in each language";

    public override void Show(RectTransform ground)
    {
        LocalTables.Apply();
        Kit.Frame(ground, "Tables");
        // The inset of 304 at the top leaves room for both rows of buttons, the lower of which
        // ends at 208 + 72 = 280.
        _content = Kit.ScrollingSheet(ground, RectTransform.Filling(8, 16, 8, 304));

        for (int i = 0; i < Languages.Length; i++)
        {
            // Copies for the handlers: i itself goes on to 5, which is outside both arrays by the
            // time a button is pressed.
            var (language, family) = (Languages[i], i);
            Kit.Button(ground, "small-second", language.ToString(), Kit.At(16 + 124 * i, 128, 112, 72), () => SetLanguage(language));
            Kit.Button(ground, "small-quiet", Families[i].Name, Kit.At(16 + 124 * i, 208, 112, 72), () => Open(family))
                .GetBelow<Label>()!.Size = 24;
        }
        // This also makes the first rows, by way of Open.
        SetLanguage(EDLanguageType.EN);
    }

    private void SetLanguage(EDLanguageType language)
    {
        // The order matters: Link takes the names in the language set here, and Open shows what
        // Link has left.
        OptionData.LanguageType = language;
        GameData.Link();   // linking refreshes the toys' names
        Open(_family);
    }

    private void Open(int family)
    {
        _family = family;
        // Scrolls back to the top, as the new family may be much shorter than the old one.
        _content.AnchoredPosition = default;
        // Walks a copy, because destroying a row may change the children.
        foreach (var old in _content.Children.ToArray()) old.GameObject.Destroy();
        int count = 0;
        foreach (var (picture, title, detail) in Families[family].Rows(GameData))
        {
            // The index is used before it is raised, so the rows begin at 0, 128, 256 and so on.
            var row = Kit.Picture(_content, "panels/row", Kit.At(0, count++ * (Height + Gap), 584, Height)).Transform;
            if (picture != null)
            {
                var image = Kit.Box(row, "Picture", Kit.At(12, 12, 96, 96)).Add<Image>();
                (image.Sprite, image.KeepsAspect, image.TakesTouches) = (picture, true, false);
            }
            // With a picture the text begins at 124 and is 444 wide; without one it begins at 24
            // and is 544 wide. Both end at 568, 16 short of the row's edge.
            float left = picture == null ? 24 : 124;
            Kit.Text(row, title, Kit.At(left, 12, 568 - left, 40), 30, TextAlignment.Left).Fits = true;
            var text = Kit.Text(row, detail, Kit.At(left, 50, 568 - left, 60), 20, TextAlignment.Left);
            (text.Wraps, text.Fits) = (true, true);
        }
        // The scroll view needs the full height of the rows: ten of them make 1280.
        _content.Height = count * (Height + Gap);
    }

    /// <summary>
    /// Items and buffs both take their icons from this one atlas.
    /// </summary>
    private static Sprite? Icon(string name) => DSpriteUtil.GetSprite(EDAssetBundle.SpriteAtlasCommonUI, name);

    /// <summary>
    /// Yields the toys and then the toy levels. Each toy needs a first skill and a home whose
    /// BuffId leads to a buff; the buff's value goes into its text.
    /// </summary>
    private static IEnumerable<Row> Toys(DGameData data)
    {
        foreach (var toy in data.CharacterDescriptorManager.Values())
        {
            var (skill, home) = (toy.SkillList[0].SkillDescriptor, toy.DioramaDataDescriptor);
            var buff = data.BuffDescriptorManager.GetDioramaBuff(home.BuffId);
            yield return new(toy.ThumbnailFace, $"{toy.Name} · {toy.Theme} · {toy.Grade}",
                $"{skill.GetDescription(skill.DescKey)}\n"
                + $"{home.DioramaName}: {data.StringDescriptorManager.GetString(buff.BuffDescKey, buff.BuffValue)}");
        }
        foreach (var level in data.CharacterLevelDescriptorManager.Values())
            yield return new(null, $"Toy level {level.Level}", $"{level.Exp} to the next, {level.LevelUpUnlockCoin} coins to get past it");
    }

    /// <summary>
    /// Yields colours, skill blocks, item actings and then the blocks of each kind. Only the last
    /// have no picture; their sprite is given by name.
    /// </summary>
    private static IEnumerable<Row> Blocks(DGameData data)
    {
        var blocks = data.BlockDescriptorManager;
        foreach (var color in blocks.GetBlockColorList())
            yield return new(DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_Block_Normal_Default, color.BlockColorRes),
                $"{color.ColorName}", color.ColorHexValue);
        foreach (var block in blocks.SkillBlockDescriptorManager.Values())
        {
            var skill = data.SkillDescriptorManager.Get(block.SkillId);
            yield return new(DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_Block_Skill, block.ResId),
                $"{block.TemplateDescriptor.BlockType} {block.Id}", skill.GetDescription(skill.DescKey));
        }
        // The name of the acting's runtime class is shown, which tells what the row was linked to.
        foreach (var acting in blocks.BlockItemActingDescriptorManager.Values())
            yield return new(DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_Block_Item, acting.ResourceId),
                acting.ItemType, $"gives {acting.Value} by {acting.ItemActing.GetType().Name}");
        // The dictionary holds one table for each kind, so the blocks come grouped by kind. A
        // block without a colour has that part of its title left empty.
        foreach (var kind in blocks.BlockDescriptorManagerDict.Values)
            foreach (DBlockKindDescriptor block in kind.GetAll())
                yield return new(null, $"{block.TemplateDescriptor.BlockType} {block.Id} {block.ColorDescriptor?.ColorName}",
                    $"sprite {block.TemplateDescriptor.BlockResId}, {block.MoveType}");
    }

    /// <summary>
    /// Yields phases, words, glows and skills. Only phases have a picture; the others name their
    /// effects as text.
    /// </summary>
    private static IEnumerable<Row> Effects(DGameData data)
    {
        var (blocks, texts) = (data.BlockDescriptorManager, data.StringDescriptorManager);
        foreach (var phase in blocks.PhaseEffectDescriptorManager.Values())
            yield return new(DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_UI, phase.BgResId),
                texts.GetString(phase.StringKey), $"from {phase.BlockAmount} blocks\n{phase.EffectResId}, {phase.SoundResId}");
        foreach (var word in blocks.BigMatchTextDescriptorManager.Values())
            yield return new(null, texts.GetString(word.StringKey),
                $"from {word.BlockAmount} at once, {word.TextColor}\n{word.EffectResId}");
        foreach (var glow in blocks.BlockNumEffectDescriptorManager.Values())
            yield return new(null, $"Glow {glow.Id}", $"from {glow.BlockAmount} blocks\n{glow.EffectResId}");
        // A skill without a range says so. The way it picks its targets is shown by the class name
        // of its chaser.
        foreach (var skill in data.SkillDescriptorManager.Values())
            yield return new(null, $"Skill {skill.Id}: {skill.SkillType}",
                $"{skill.RangeInfo ?? "no range"}, targets by {skill.TargetInfo.TargetChaser.GetType().Name}\n"
                + $"effects {skill.SkillEffectDescriptor.Name}, {skill.SkillSound}");
    }

    private static IEnumerable<Row> Items(DGameData data)
    {
        var texts = data.StringDescriptorManager;
        foreach (var item in data.ItemDescriptorManager.Values())
            yield return new(Icon(item.ItemIcon), texts.GetString(item.ItemName), DUIUtil.GetItemDescription(item));
        foreach (var buff in data.BuffDescriptorManager.BuffDescriptorManager.Values())
            yield return new(Icon(buff.BuffIcon), texts.GetString(buff.BuffNameKey), texts.GetString(buff.BuffDescKey, buff.BuffValue));
        foreach (var reward in data.RewardDescriptorManager.Values())
        {
            // Every type but ITEM is read as a character, so such a reward must have its
            // CharacterDescriptor. Only the descriptor that fits the type is touched.
            bool isItem = reward.RewardType == Protocol.VORNA_ENUM_Reward.ITEM;
            var picture = isItem ? Icon(reward.ItemDescriptor.ItemIcon) : reward.CharacterDescriptor.ThumbnailFace;
            string name = isItem ? texts.GetString(reward.ItemDescriptor.ItemName) : reward.CharacterDescriptor.Name;
            yield return new(picture, $"Reward {reward.Id}", name);
        }
    }

    /// <summary>
    /// Yields tips, combos, combo rewards and then the plain settings. Of these only tips have a
    /// picture.
    /// </summary>
    private static IEnumerable<Row> Rules(DGameData data)
    {
        var texts = data.StringDescriptorManager;
        foreach (var tip in data.LoadingDataDescriptorManager.Values())
            yield return new(DSpriteUtil.GetSprite(EDAssetBundle.Sprite_Loading, tip.TipResId), tip.SceneName,
                texts.GetString(tip.TipDescKey));
        foreach (var combo in data.InGameRuleDescriptorManager.ComboDescriptorManger.Values())
            yield return new(null, $"{combo.ComboType}, combo {combo.ComboCount}",
                $"{combo.AvailableTime} s, step {combo.ComboStep}, +{combo.BonusPoint}");
        // All choices of a step share one row, joined by commas, each with its block and weight.
        foreach (var reward in data.InGameRuleDescriptorManager.ComboRewardDescriptorManager.Values())
            yield return new(null, $"Combo step {reward.Id}",
                $"at most {reward.ComboMaxReward}: "
                + string.Join(", ", reward.ComboRewardChoice.Select(choice => $"block {choice.Id} with weight {choice.Value}")));
        // This table and the next are walked by key: the key becomes the title and the value is
        // read as text.
        foreach (string setting in data.GlobalDescriptorManager.Keys())
            yield return new(null, setting, data.GlobalDescriptorManager.GetString(setting, ""));
        foreach (string switched in data.ContentsSetDescriptorManager.Keys())
            yield return new(null, switched, data.ContentsSetDescriptorManager.GetString(switched, ""));
    }
}
