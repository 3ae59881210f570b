using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>What all lists of friends and ranks have in common.</summary>
public static class DRankingUIUtil
{
    public const int REQUEST_RANKING_LIST_COUNT = 10;
    private const int MaxNameLength = 12;

    /// <summary>The medals of the first three ranks.</summary>
    public static Sprite?[] RankMarks => field ??= Sprites("Icon_Com_Top1_001", "Icon_Com_Top2_001", "Icon_Com_Top3_001");

    /// <summary>The heart button by state: can be sent, sent, the player's own row. The fourth entry is null.</summary>
    public static Sprite?[] HeartBtnImages => field ??=
        [.. Sprites("Btn_Com_SendHearts_Normal", "Btn_Com_SendHearts_Disable", "Btn_Com_SendHearts_Profile_001"), null];

    /// <summary>The higher score first; in a tie, the one reached earlier.</summary>
    public static int RankSorting(long scoreX, long scoreY, long updateTimeX, long updateTimeY) =>
        (scoreY, updateTimeX).CompareTo((scoreX, updateTimeY));

    public static int RankSorting(RankInfo x, RankInfo y) => RankSorting(x.score, y.score, x.updatedTime, y.updatedTime);
    public static int RankSorting(RewardRankInfo x, RewardRankInfo y) => RankSorting(x.score, y.score, x.updatedTime, y.updatedTime);

    /// <summary>Another player's name without markup, and short enough for a row.</summary>
    public static string ShownName(string nickname) => DStringUtil.FilterUserName(nickname, MaxNameLength);

    /// <summary>Hides the image for somebody who has no toy, or one that the tables don't know.</summary>
    public static void ShowToy(Image image, int characterId, Enum_Direction direction)
    {
        var toy = GameData.CharacterDescriptorManager.Find(characterId);
        image.GameObject.SetActive(toy != null);
        if (toy != null) DSpriteUtil.SetBodyThumbnail(image, toy, direction);
    }

    private static Sprite?[] Sprites(params string[] names) =>
        Array.ConvertAll(names, name => DSpriteUtil.GetSprite(EDAssetBundle.SpriteAtlasCommonUI, name));
}
