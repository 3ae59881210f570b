/*
 * Fills one side of the migration popup from a UserData and marks it when the player picks it.
 * DMigrationPopup calls Show when the data arrives and ShowChosen when its button is clicked.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One of the two saved games between which the player chooses.</summary>
public sealed class DMigrationInfoItem : Component
{
    [Wired] private DTextLabelController _title = null!, _nickNameTitle = null!, _level = null!, _charCount = null!, _okBtnText = null!;
    [Wired] private DUITextController _nickName = null!;
    [Wired] private Image _toy = null!;
    [Wired] private GameObject _okStamp = null!;

    public string Title { set => _title.text = value; }
    public string NickNameTitle { set => _nickNameTitle.text = value; }
    public string NickName { set => _nickName.Text = value; }
    public string Level { set => _level.text = value; }
    public string CharCount { set => _charCount.text = value; }
    public string OkBtnText { set => _okBtnText.text = value; }

    public void Show(string titleKey, UserData game)
    {
        var tables = GameData;
        var texts = tables.StringDescriptorManager;
        Title = texts.GetString(titleKey);
        NickNameTitle = texts.GetString("All_Migration_Words_NickName");
        NickName = game.nickname;
        Level = texts.GetString("All_Migration_Words_Level", game.level);
        CharCount = texts.GetString("All_Migration_Words_CharLevel", game.characterLevel);
        OkBtnText = texts.GetCommonString(COMMON_STRING_KEY.OK)!;
        // Clears a stamp that an earlier ShowChosen may have left.
        _okStamp.SetActive(false);

        // A characterId of 0 means there is no character to show: the picture and its level label
        // are hidden, and the descriptor lookup is skipped. Otherwise both are switched on again,
        // since an earlier Show may have hidden them.
        bool hasToy = game.characterId != 0;
        _toy.GameObject.SetActive(hasToy);
        _charCount.GameObject.SetActive(hasToy);
        if (hasToy) _toy.Sprite = tables.CharacterDescriptorManager.Get(game.characterId).Thumbnail;
    }

    /// <summary>Stamps it as the one that goes on.</summary>
    public void ShowChosen() => _okStamp.SetActive(true);
}
