/*
 * Opens the real built content and looks up assets by their exact names, so a missing or renamed
 * one fails here rather than in a running game. Bundles served for Android are reached through
 * Served, while built-in assets come through Resources or straight from a file in the content
 * folder. The toy test takes its list from the face atlas, so a toy added there is checked without
 * a change here.
 */
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>Every asset that the game loads by name must be in the built content.</summary>
[Collection("engine")]
public class GameContentTests
{
    /// <summary>
    /// Bundle files have lower-case names, while the names of atlases and skeletons inside them
    /// keep their capitals.
    /// </summary>
    static Bundle Served(string name) => Bundle.Open(ContentFolder.File("server", "Android", "AssetBundles", name.ToLowerInvariant()))!;

    [Theory]
    [InlineData("SpriteAtlasCommonUI", "Icon_User_Profile_001", "Btn_Com_PopupMain_001", "Icon_Com_Top1_001")]
    [InlineData("Sprite_InGame_UI", "Field_Topview_001", "Field_Topview_Masking_002", "Car_InGame_Red")]
    [InlineData("Sprite_InGame_UI_Icon", "Item_Time")]
    [InlineData("Sprite_InGame_Block_Normal_Default", "NormalBlock_Red", "NormalBlock_White")]
    [InlineData("Sprite_InGame_Block_Bubble", "BubbleBlock")]
    [InlineData("Sprite_InGame_Block_Dusty", "Dusty_Frame_Pink", "Dusty_Back_Blue")]
    [InlineData("Sprite_InGame_Block_Item", "ItemBlock_Red_Back", "ItemBlock_Red_Front", "Item_Coin")]
    [InlineData("Sprite_InGame_Block_Skill", "SkillBlock_Green")]
    [InlineData("Sprite_InGame_Block_Rainbow", "RainbowBlock")]
    [InlineData("Sprite_CharacterThumbnail", "Body_Rulo")]
    [InlineData("Sprite_CharacterThumbnailFace", "Face_Rulo")]
    [InlineData("Sprite_Tutorial", "Tutorial_Script_Image_002")]
    [InlineData("Sprite_Loading", "Slot_Loading_Cha_Yellow_001", "Slot_Loading_Cha_Gray_001")]
    [InlineData("Sprite_Event_Icon", "Icon_EventList_Default_001")]
    public void Each_atlas_is_named_like_its_kind_and_holds_its_sprites(string kind, params string[] sprites)
    {
        var atlas = Served(kind).Load<SpriteAtlas>(kind);
        // An atlas missing from its bundle gives null here and fails this check before the sprites
        // are looked up.
        Assert.Equal(kind, atlas?.Name);
        Assert.All(sprites, sprite => Assert.NotNull(atlas!.Get(sprite)));
    }

    [Fact]
    public void Every_toy_is_dressed_and_can_move()
    {
        foreach (var face in Served("Sprite_CharacterThumbnailFace").Load<SpriteAtlas>("Sprite_CharacterThumbnailFace")!.Sprites)
        {
            // Face_Rulo gives Rulo, which names both the bundle and, with _SkeletonData added, the
            // skeleton in it.
            string name = face.Name["Face_".Length..];
            var toy = Served(name).Load<SkeletonData>(name + "_SkeletonData")!;
            // Only region attachments must have a sprite; other kinds of attachment are passed
            // over.
            Assert.All(toy.Skins.SelectMany(skin => skin.Attachments.Values).OfType<RegionAttachment>(), part =>
                Assert.NotNull(part.Sprite));
            Assert.NotNull(toy.FindAnimation("emo_0"));
        }
    }

    [Fact]
    public void Built_in_pictures_letters_and_sounds_come_by_path()
    {
        Assert.NotNull(Resources.Load<Sprite>("UI/Icons/coin"));
        Assert.NotNull(Resources.Load<Sprite>("ResourcesSprite/Img_Language_Thai_001"));
        Assert.NotNull(Bundle.Open(ContentFolder.File(ContentFolder.Sounds))!.Load<Wave>("merge"));
        Assert.NotNull(Resources.Load<SkiaSharp.SKTypeface>("Fonts/Vorna-Heavy"));
        Assert.NotNull(Resources.Load<GameObject>("Prefabs/Sound/AudioController"));
    }
}
