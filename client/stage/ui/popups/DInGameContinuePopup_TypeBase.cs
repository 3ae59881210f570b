/*
 * Fills the panel of the continue offer with texts, scores and price, and passes its buttons on to
 * the popup that owns it. That popup activates one of the two variants and calls Initialize, which
 * stores the popup and then runs InitDescription, InitScore and InitPrice. The variants supply the
 * text key through DescriptionKey, and TypeB also fills a list of ranked players and shrinks the
 * panel to fit.
 */
using System.Globalization;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>A variant of the continue offer: the score compared with the weekly best, and the price of more time.</summary>
public abstract class DInGameContinuePopup_TypeBase : Component
{
    [Wired] private Label _description = null!, _weeklyScoreText = null!, _currScoreText = null!, _weeklyScore = null!, _currScore = null!;
    [Wired] private Label _cancelButtonText = null!, _continueButtonText = null!, _priceText = null!, _originalPriceText = null!;
    [Wired] private DTextLabelController _title = null!;
    [Wired] private DTextLabelController? _subTitle;
    [Wired] private GameObject _saleMarkObject = null!;
    [Wired] private Button _cancelButton = null!, _continueButton = null!;

    private DInGameContinuePopup _continuePopup = null!;

    /// <summary>The text key of the message.</summary>
    protected abstract string DescriptionKey { get; }

    private static DDataManager Data => DDataManager.Instance;
    private static string GetString(string key, params object?[] args) => Data.GameData.StringDescriptorManager.GetString(key, args);

    protected override void OnCreated()
    {
        _cancelButton.OnClickAddListener(OnClickCloseButton);
        _continueButton.OnClickAddListener(OnClickContinueButton);
    }

    public virtual void Initialize(DInGameContinuePopup popup, EnterStageContinueShop message)
    {
        // Stored first, because InitScore reaches the stage through it; the popup has set its
        // InGameController before it calls this.
        _continuePopup = popup;
        InitDescription();
        _title.text = GetString("Ingame_continue_PopUp_title");
        if (_subTitle != null) _subTitle.text = GetString("Lobby_Ranking_Title");
        _weeklyScoreText.Text = GetString("Ingame_Continue_Words_HighScore");
        _currScoreText.Text = GetString("Ingame_Continue_Words_GameScore");
        _cancelButtonText.Text = GetString("Ingame_Continue_Button_Stop");
        _continueButtonText.Text = GetString("Ingame_Continue_Button_Ok");
        InitScore();
        InitPrice(message);
    }

    public void InitDescription() => _description.Text = GetString(DescriptionKey, GetAdditionalConditionValue(), GetUnitText());

    private void InitScore()
    {
        _weeklyScore.Text = DStringUtil.CommaNumberText(Data.UserData.WeeklyBestScore.CurrentValue);
        // If the stage is already gone, the current score shows as 0.
        _currScore.Text = DStringUtil.CommaNumberText(_continuePopup.InGameController.Alive()?.FactorManager.GetCurrScore() ?? 0);
    }

    private void InitPrice(EnterStageContinueShop message)
    {
        var price = message.product.productPrice;
        // A product event marks a sale: with price 9 and orgPrice 15 the labels read 9 and 15 and
        // the mark shows. Without one the mark is hidden and the original price label isn't
        // written.
        bool isSale = price.eventType != VORNA_ENUM_ProductEvent.NONE;
        _priceText.Text = price.price.ToString(CultureInfo.InvariantCulture);
        _saleMarkObject.SetActive(isSale);
        if (isSale) _originalPriceText.Text = price.orgPrice.ToString(CultureInfo.InvariantCulture);
    }

    public static int GetAdditionalConditionValue() => Data.GameData.GlobalDescriptorManager.ContinueChanceTime;
    public static string GetUnitText() => GetString("Ingame_Continue_Words_Time");

    public void OnClickCloseButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        _continuePopup.OnClickCloseButton();
    }

    /// <summary>
    /// Only asks for the purchase; the popup isn't closed here.
    /// </summary>
    public void OnClickContinueButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        _continuePopup.OnClickContinueButton();
    }

    // Agreed names that nothing uses at present.
    public Button CancelButton => _cancelButton;
}

/// <summary>The variant for a score close to the record.</summary>
public sealed class DInGameContinuePopup_TypeA : DInGameContinuePopup_TypeBase
{
    protected override string DescriptionKey => "Ingame_Continue_Desc_HighScore";
}

/// <summary>The variant that shows players who could be overtaken.</summary>
public sealed class DInGameContinuePopup_TypeB : DInGameContinuePopup_TypeBase
{
    [Wired] private List<DInGameContinuePopupRankingUnit> _rankingList = [];

    /// <summary>
    /// The height with all rows shown, taken once in OnCreated. Initialize works from it and not
    /// from the present size, so filling the panel again doesn't shrink it twice.
    /// </summary>
    private float _fullHeight;

    protected override string DescriptionKey => "Ingame_Continue_Desc_Pursuit";

    private RectTransform Panel => (RectTransform)Transform;

    protected override void OnCreated()
    {
        base.OnCreated();
        _fullHeight = Panel.SizeDelta.Y;
    }

    public override void Initialize(DInGameContinuePopup popup, EnterStageContinueShop message)
    {
        base.Initialize(popup, message);
        // Sorts by rank, lowest number first, and cuts off at the rows there are: with 3 rows,
        // ranks 8, 5, 7 and 6 give 5, 6 and 7.
        var above = message.upperRankInfoList.OrderBy(info => info.rank).Take(_rankingList.Count).ToList();
        for (int i = 0; i < _rankingList.Count; i++)
        {
            _rankingList[i].GameObject.SetActive(i < above.Count);
            if (i < above.Count) _rankingList[i].Initialize(above[i]);
        }
        float row = ((RectTransform)_rankingList[0].Transform).SizeDelta.Y;
        // Takes off one row height for each hidden row: a height of 600 with 3 rows of 100 and 2
        // players gives 600 - 100 * 1 = 500. The row height comes from the first unit, so the list
        // needs at least one.
        Panel.SizeDelta = Panel.SizeDelta with { Y = _fullHeight - row * (_rankingList.Count - above.Count) };
    }
}
