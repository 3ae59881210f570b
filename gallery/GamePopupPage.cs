using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna.Gallery;

/// <summary>
/// A popup of the game, opened by itself with made-up data. Words after the page's name choose a language, and "plain" the unstyled
/// texts that are used before the lobby: <c>./run gallery message ja plain</c>.
/// </summary>
public abstract class GamePopupPage : Page
{
    private static readonly EDLanguageType[] Languages =
    [
        EDLanguageType.EN, EDLanguageType.KO, EDLanguageType.JA, EDLanguageType.TW, EDLanguageType.TH,
    ];

    /// <summary>The command-line arguments after the page's name.</summary>
    public static IEnumerable<string> Words { get; set; } = [];

    /// <summary>The language that <see cref="Words"/> ask for, or else the current one.</summary>
    internal static EDLanguageType AskedLanguage =>
        Languages.FirstOrDefault(language =>
            Words.Contains($"{language}", StringComparer.OrdinalIgnoreCase), OptionData.LanguageType);

    private static bool _isPlain;

    public override void Show(RectTransform ground)
    {
        LocalTables.Apply();
        Resources.Load<GameObject>("Prefabs/Sound/AudioController")!.Instantiate();
        Kit.Frame(ground, "");
        for (int i = 0; i < Languages.Length; i++)
        {
            var language = Languages[i];
            Kit.Button(ground, "small-quiet", $"{language}", Kit.At(32 + i * 116, 848, 112, 72), () => OpenIn(language));
        }
        Kit.Button(ground, "main", "Open again", Kit.At(32, 928, 344, 112), Reopen);
        Kit.Button(ground, "second", "Plain", Kit.At(384, 928, 224, 112), () =>
        {
            _isPlain = !_isPlain;
            Reopen();
        });
        PopupManager.SetMainCamera(Camera.Main);
        _isPlain |= Words.Contains("plain");
        OpenIn(AskedLanguage);
    }

    private void OpenIn(EDLanguageType language)
    {
        OptionData.LanguageType = language;
        GameData.Link();        // linking refreshes the toys' names
        PopupManager.ClearPopupManager();   // labels choose their font only once
        Reopen();
    }

    /// <summary>Opens the popup over whatever is shown.</summary>
    public void Reopen()
    {
        Open();
        if (_isPlain) return;
        foreach (var popup in PopupManager.ActivePopupList.Where(popup => popup is DCommonPopup or DCommonTitlePopup))
            foreach (var plain in popup.GetAllBelow<DUITextController>())
                if (plain.GameObject.Name.StartsWith("System", StringComparison.Ordinal)
                    && plain.Transform.Parent!.Find(plain.GameObject.Name[6..]) is { } styled)
                {
                    plain.GameObject.SetActive(false);
                    styled.GameObject.SetActive(true);
                }
    }

    protected abstract void Open();

    protected static DResponse Refusal(int code) => new() { header = new() { errCode = code } };
    protected static Reward Item(VORNA_ENUM_Item item, int amount) =>
        new()
        {
            rewardType = VORNA_ENUM_Reward.ITEM,
            idValue = GameData.ItemDescriptorManager.Get(item)!.ItemId,
            rewardAmount = amount,
        };
    protected static string Text(string key, params object[] args) =>
        StringDescriptor.GetString(key, args);
}
