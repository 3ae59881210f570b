/*
 * Shows the new best score with a row of animated toys and a decoration effect. PopupStart sets
 * the texts, hides the figures and starts the effect, animation and sound;
 * SetAchieveBestScoreNotify then fills in the score and the toys. That order matters, because
 * Reset in PopupStart would hide figures that were already set. The effect is held in _decoEffect
 * until the next opening or Dispose gives it back.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Celebrates a new best score with all toys of the stage.</summary>
public sealed class DHighScorePopoup : DPopupBase
{
    public static readonly PopupAddress<DHighScorePopoup> Address = new("HighScorePopup");

    [Wired] private Button _closeBtn = null!, _showOffBtn = null!;
    [Wired] private DTextLabelController _title = null!, _scoreText = null!, _closeText = null!, _showOffText = null!;
    [Wired] private Animator _rootAnimator = null!;
    [Wired] private SkeletonGraphic[] _appearCharacters = [];
    /// <summary>These are drawn in front of the rays and the confetti.</summary>
    [Wired] private GameObject _titleObject = null!, _bodyObject = null!, _buttonsObject = null!;

    private HeldEffect _decoEffect;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(OnClickClose);
        _showOffBtn.OnClickAddListener(OnClickClose);
        _buttonsObject.GetOrAdd<HitTester>();
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _title.text = StringDescriptor.GetString("Ingame_Continue_Words_HighScore");
        _closeText.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
        _showOffText.text = StringDescriptor.GetString("Ingame_HighScore_Button_Showoff");
        Reset();
        PlayDecoration(order);
        // The 20 against the 10 given to the effect in PlayDecoration puts these parts in front of
        // it.
        foreach (var part in (GameObject[])[_titleObject, _bodyObject, _buttonsObject])
            DSortingOrderComponent.AddSortingOrder(part, order, 20);
        _rootAnimator.Play("ui_stepup_title");
        DSoundPlayer.PlaySound("SFX_UI_Popup_HighScore");
    }

    // Rents the effect for each opening, because the popup outlives scenes and effects don't.
    private void PlayDecoration(int order)
    {
        // Gives back the effect of an earlier opening, which would otherwise be lost when the
        // field is overwritten.
        _decoEffect.Return();
        _decoEffect =
            new(DSortingOrderComponent.Load("Effect_HighScore", Transform, order, 10, EDAssetBundle.UICommonEffect)?.EffectEmitter);
        _decoEffect.Emitter?.PlayEffectEmitter(true, null);
    }

    public void Reset()
    {
        foreach (var figure in _appearCharacters) figure.GameObject.SetActive(false);
    }

    public void SetAchieveBestScoreNotify(AchieveBestScoreNotify notify, DInGameController controller)
    {
        _scoreText.text = DStringUtil.CommaNumberText(notify.bestScore);
        var toys = InGameData.ShuffleAndFillRotationQueue(controller.GameManager.CharacterInfos, Enum_BlockColor.None);
        // Take keeps i within _appearCharacters. A toy without a descriptor still uses up its
        // place: if the second of three has none, figures 0 and 2 appear and 1 stays hidden, as do
        // the figures left over when there are fewer toys.
        foreach (var (i, toy) in toys.Take(_appearCharacters.Length).Index())
            if (toy.CharacterDescriptor is { } descriptor) SetCharacterSpine(descriptor, i);
        App.CheckStoreReview();
    }

    /// <summary>
    /// The index must be within _appearCharacters. Reset has hidden the figure, so it is switched
    /// on here.
    /// </summary>
    public void SetCharacterSpine(DCharacterDescriptor character, int index)
    {
        var figure = _appearCharacters[index];
        figure.GameObject.SetActive(true);
        figure.Data = DSpineUtil.GetCharacterSkeletonDataAsset(character.ResourceId);
        (figure.Loop, figure.Animation) = (true, "emo_0");
        DSpineUtil.SetFlip(figure, Enum_Direction.Right);
    }

    public void OnClickClose()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        Close();
    }

    public override void Dispose()
    {
        _decoEffect.Return();
        base.Dispose();
    }
}
