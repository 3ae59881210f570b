/*
 * Checks the game's tables in two ways: that what they refer to exists, and that rows pushed by
 * the server are taken in and looked up correctly. LocalTables.Apply fills GameData from the local
 * tables, UpdateData then replaces single tables with the rows of a push, and Link connects the
 * descriptors with each other. Most tests follow that order, because a lookup across tables
 * depends on the link made after the last change. Small pushed tables with round numbers make the
 * expected row easy to work out by hand.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class GameDataTests : EngineTest
{
    [Fact]
    public void Everything_that_the_tables_name_is_there()
    {
        LocalTables.Apply();   // throws on a dangling id
        // Gaps are collected instead of asserted one by one, so a single run names all that these
        // checks find.
        var missing = new List<string>();
        void Text(string key)
        {
            // GetString gives back the key itself for a text that is missing, so an equal result
            // means a gap. An empty key stands for no text and is passed over.
            if (key != "" && StringDescriptor.GetString(key, EDLanguageType.EN) == key)
                missing.Add("text " + key);
        }
        void Picture(EDAssetBundle kind, string name)
        {
            if (DSpritePackManager.Instance.GetSprite(kind, name) == null)
                missing.Add($"sprite {kind}/{name}");
        }

        foreach (var toy in GameData.CharacterDescriptorManager.Values())
        {
            Text(toy.NameKey);
            Text(toy.ThemeKey);
            if (toy.Thumbnail == null || toy.ThumbnailFace == null) missing.Add("thumbnails of " + toy.Name);
            if (Resources.Find<Sprite>($"tricks/icons/{toy.ResourceId}") == null) missing.Add("trick icon of " + toy.Name);
            if (!File.Exists(ContentFolder.File("server", "pictures", $"portrait-toy-{toy.Id}.png")))
                missing.Add("portrait of " + toy.Name);
            // The animations are looked up only if there is a skeleton, so a missing one is
            // reported once and not followed by a null reference.
            if (DSpineUtil.GetCharacterSkeletonDataAsset(toy.ResourceId) is not { } skeleton) missing.Add("skeleton of " + toy.Name);
            else if (new[] { toy.InGameAni1, toy.InGameAni2, toy.InGameAni3 }.Any(name => skeleton.FindAnimation(name) == null))
                missing.Add("animations of " + toy.Name);
            // Toy and diorama have to point at each other, as the very same object and not merely
            // an equal one.
            Assert.Same(toy, toy.DioramaDataDescriptor.CharacterDescriptor);
            // The results of this lookup and of those for the rewards are dropped, so a bad id can
            // fail the test here only by an exception.
            GameData.BuffDescriptorManager.GetDioramaBuff(toy.DioramaDataDescriptor.BuffId);
            foreach (var step in toy.DioramaDataDescriptor.DioramaStepList.Skip(1)) GameData.RewardDescriptorManager.Get(step.RewId);
        }
        foreach (var skill in GameData.SkillDescriptorManager.Values())
        {
            Text(skill.DescKey);
            // A skill without a range is not asked for its text; RangeInfo is taken as present
            // once ExistRange is true.
            if (skill.ExistRange && ResourceSystem.GetTextResource(EDAssetBundle.CommonSkillInfo, skill.RangeInfo!, "") == null)
                missing.Add("range " + skill.RangeInfo);
        }
        foreach (var item in GameData.ItemDescriptorManager.Values())
        {
            Text(item.ItemName);
            Text(item.ItemDescription);
            Picture(EDAssetBundle.SpriteAtlasCommonUI, item.ItemIcon);
            Picture(EDAssetBundle.SpriteAtlasCommonUI, item.ItemPaymenetIcon);
        }
        foreach (var buff in GameData.BuffDescriptorManager.BuffDescriptorManager.Values())
        {
            Text(buff.BuffNameKey);
            Text(buff.BuffDescKey);
            Picture(EDAssetBundle.SpriteAtlasCommonUI, buff.BuffIcon);
        }
        foreach (var buff in GameData.BuffDescriptorManager.DioramaBuffDescriptorManager.Values())
        {
            Text(buff.BuffNameKey);
            Text(buff.BuffDescKey);
            Picture(EDAssetBundle.SpriteAtlasCommonUI, buff.BuffIconName);
        }
        // The read itself is the check. Just the link that fits the kind of reward is read, and
        // the cast gives the two branches a common type.
        foreach (var reward in GameData.RewardDescriptorManager.Values())
            _ = reward.RewardType == VORNA_ENUM_Reward.ITEM ? (object)reward.ItemDescriptor : reward.CharacterDescriptor;
        foreach (var color in GameData.BlockDescriptorManager.GetBlockColorList())
            Picture(EDAssetBundle.Sprite_InGame_Block_Normal_Default, color.BlockColorRes);
        foreach (var block in GameData.BlockDescriptorManager.SkillBlockDescriptorManager.Values())
            Picture(EDAssetBundle.Sprite_InGame_Block_Skill, block.ResId);
        foreach (var acting in GameData.BlockDescriptorManager.BlockItemActingDescriptorManager.Values())
            Picture(EDAssetBundle.Sprite_InGame_Block_Item, acting.ResourceId);
        foreach (var phase in GameData.BlockDescriptorManager.PhaseEffectDescriptorManager.Values())
        {
            Text(phase.StringKey);
            Picture(EDAssetBundle.Sprite_InGame_UI, phase.BgResId);
        }
        foreach (var word in GameData.BlockDescriptorManager.BigMatchTextDescriptorManager.Values()) Text(word.StringKey);
        foreach (var tip in GameData.LoadingDataDescriptorManager.Values())
        {
            Text(tip.TipDescKey);
            // Tips of other types aren't asked for a picture.
            if (tip.TipType == 1) Picture(EDAssetBundle.Sprite_Loading, tip.TipResId);
        }
        // Several rows may share a text or a picture, so doubles are removed; sorting keeps the
        // failure message stable.
        Assert.Equal([], missing.Distinct().Order());
    }

    [Fact]
    public void A_push_replaces_its_table_and_what_was_taken_from_it_stays_readable()
    {
        LocalTables.Apply();
        // Taken before the push, to see at the end that a row held by a caller outlives its table.
        var kept = GameData.InGameRuleDescriptorManager.GetComboData("BASIC", 4)!;
        GameData.UpdateData(new GameComboInfo
        {
            comboDict = new()
            {
                [1] = new() { comboType = "BASIC", comboCount = 1, availableTime = 3 },
                [2] = new() { comboType = "BASIC", comboCount = 5, availableTime = 2 },
                [3] = new() { comboType = "BASIC", comboCount = 10, availableTime = 1 }
            }
        });
        GameData.Link();
        // A combo gets the row with the highest count it reaches: 0 is below the first and gets
        // none, 4 reaches 1 but not 5, 5 reaches the second exactly, and 99 passes the last.
        int?[] found = [.. new[] { 0, 4, 5, 99 }.Select(combo => GameData.InGameRuleDescriptorManager.GetComboData("BASIC", combo)?.Id)];
        Assert.Equal([null, 1, 2, 3], found);
        // The push has BASIC rows alone, and a push replaces the table instead of adding to it, so
        // BUFF has nothing left.
        Assert.Null(GameData.InGameRuleDescriptorManager.GetComboData("BUFF", 99));
        Assert.Equal("BASIC", kept.ComboType);
    }

    [Fact]
    public void A_row_can_come_from_a_table_in_text()
    {
        // RangeInfo holds the word "null" as text, not a JSON null, and still has to count as no
        // range.
        var skill = new DSkillDescriptor(7, JSON.FromJson<SkillData>("""
            {"dataList": [{"SkillType": "REMOVE", "RangeInfo": "null", "KeepSkill": {"Type": "TIME", "Value": 2.5}, "IncludeCP": true,
            "TargetInfo": {"Type": "BLOCK", "BlockType": "NORMAL", "Count": 3}, "SkillValues": [4, 5], "SkillDescKey_2": "second"}]}
            """).dataList[0]);
        Assert.Equal((7, Enum_Skill.REMOVE, false, true), (skill.Id, skill.SkillType, skill.ExistRange, skill.IncludeCP));
        // The tuples are compared with Equals, so DSkillKeepInfo needs equality by value for this
        // to hold.
        Assert.Equal((new DSkillKeepInfo("TIME", 2.5f), Enum_SkillTargetBlock.NORMAL, 3, "second"),
            (skill.KeepInfo, skill.TargetInfo.BlockType, skill.TargetInfo.Count, skill.DescKey2));
        Assert.Equal([4, 5], skill.Values);
        Assert.Equal(1.5f, new DComboDescriptor(1, new ComboData.Combo { AvailableTime = 1.5f }).AvailableTime);
        // The hex digits are red, green and blue in that order: FF gives 1 for red and 00 gives 0
        // for blue, which a reversed reading would swap.
        var color = new DBlockColorDescriptor(2, new BlockColorData.BlockColor { ColorName = "Pink", ColorHexValue = "FF8000" });
        Assert.Equal((Enum_BlockColor.Pink, 1f, 0f), (color.ColorName, color.Color.R, color.Color.B));
    }

    [Fact]
    public void An_amount_picks_the_highest_row_it_reaches()
    {
        LocalTables.Apply();
        GameData.UpdateData(new GameBlockNumEffectInfo
        {
            blockNumEffectDict = new()
            {
                [1] = new() { blockAmount = 3 },
                [2] = new() { blockAmount = 5 },
                [3] = new() { blockAmount = 10 },
            },
        });
        // The rows are given with their ids out of order and the larger amount at the smaller id,
        // so that order by id and order by amount lead to different answers.
        GameData.UpdateData(new GamePhaseEffectInfo
        {
            phaseEffectDict = new() { [2] = new() { blockAmount = 5 }, [1] = new() { blockAmount = 10 } },
        });
        GameData.Link();
        var blocks = GameData.BlockDescriptorManager;
        // An amount of 2 is below the lowest row, 3, and gets none. Below, 4 reaches 3, 9 reaches
        // 5, and 100 reaches 10.
        Assert.Null(blocks.GetNumEffectByAmount(2));
        Assert.Equal([1, 2, 3], new[] { 4, 9, 100 }.Select(amount => blocks.GetNumEffectByAmount(amount)!.Id));
        // the last by id, whatever its amount
        Assert.Equal([2, 2], new[] { 7, 12 }.Select(amount => blocks.GetPhaseEffectDescriptor(amount)!.Id));
    }

    [Fact]
    public void Blocks_are_found_by_template_and_colour_and_empty_kinds_do_not_stop_the_link()
    {
        LocalTables.Apply();
        var blocks = GameData.BlockDescriptorManager;
        Assert.Equal(Enum_BlockColor.Pink,
            blocks.GetBlockDescriptor<DNormalBlockDescriptor>(Enum_BlockColor.Pink)!.ColorDescriptor!.ColorName);
        // A colour that has no block of the wanted kind gives null, not an exception.
        Assert.Null(blocks.GetBlockDescriptor<DSkillBlockDescriptor>(Enum_BlockColor.Pink));
        // One number carries three parts that can be read off its digits: 10 in front, then 3, and
        // 2 at the end.
        var named = new DBlockSpecifier(10000302);
        Assert.Equal(10, named.TemplateId);
        Assert.Equal(3, named.DetailId);
        Assert.Equal(2, named.Step);
        Assert.Equal(Enum_BlockColor.Yellow, ((DNormalBlockDescriptor)named.GetDescriptor()).Color);
        // A specifier may also stand for a group, which GetDescriptors lists in full.
        Assert.Equal(8, new DBlockSpecifier(100000).GetDescriptors().Count);

        // This manager has received no tables at all. There is nothing to assert, since an
        // exception from Link would fail the test.
        new DBlockDescriptorManager().Link(GameData);
    }

    [Fact]
    public void A_toy_grows_through_its_levels_and_stops_at_a_lock()
    {
        GameData.UpdateData(new GameCharacterLevelInfo
        {
            characterLevelDict = new()
            {
                [1] = new() { exp = 10 },
                [2] = new() { exp = 20 },
                [3] = new() { exp = 40, levelUpUnlockCoin = 500 },
                [4] = new() { exp = 100 },
            }
        });
        var levels = GameData.CharacterLevelDescriptorManager;
        (int, int)? After(int maxLevel, int exp) =>
            levels.Get(new Character { curLevel = 3, curExp = 20, maxLevel = maxLevel }, exp) is var (level, rest)
                ? (level.Level, rest)
                : null;
        // The toy has 20 and gains 50, which makes 70. Level 3 costs 40, so 30 remain at level 4,
        // where 100 would be needed. With 3 as its highest level it stays there and keeps all 70.
        // With 5000 it would pass level 4, the last row, and the result is null.
        Assert.Equal((4, 30), After(10, 50));
        Assert.Equal((3, 70), After(3, 50));
        Assert.Null(After(10, 5000));
    }

    /// <summary>As when the server has been updated and the game hasn't.</summary>
    [Fact]
    public void A_toy_without_look_or_home_is_left_out_until_they_are_downloaded()
    {
        const int Toy = 99, Violet = 8;
        LogWatch.Expect("The toy 99 is left out", "There is no toy 99");
        LocalTables.Apply();
        var toys = GameData.CharacterDescriptorManager;
        // A push replaces the whole table, so the toys already known are sent again along with the
        // new one.
        var received = toys.Values().ToDictionary(row => row.Id, NewRow);
        received[Toy] = NewRow(toys.Get(1));
        GameData.UpdateData(new GameCharacterInfo { characterDict = received });
        GameData.Link();
        Assert.Null(toys.Find(Toy));
        // Get with a colour still answers for a toy that was left out, with a descriptor that
        // carries this colour, whereas Find gives null.
        Assert.Equal(Violet, toys.Get(Toy, GameData.BlockDescriptorManager.GetBlockColor(Violet)).BlockColorList[0].Id);

        // Once the look is there, another Link is enough to bring the toy in; the row needn't be
        // pushed again.
        GameData.CharacterResDescriptorManager.Put(Toy, GameData.CharacterResDescriptorManager.Get(1));
        GameData.Link();
        Assert.Equal(Toy, toys.Get(Toy).Id);

        // Builds a server row from a known toy. The diorama id is taken over, so toy 99 refers to
        // the one of toy 1.
        static GameCharacter NewRow(DCharacterDescriptor row) =>
            new() { skillDataList = [], dioramaId = row.DioramaId, grade = row.Grade, blockScore = row.BlockScore };
    }
}
