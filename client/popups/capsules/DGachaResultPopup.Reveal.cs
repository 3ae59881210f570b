/*
 * Turns the toy held in _gachaCharacter into hidden widgets and then uncovers them step by step.
 * PrepareResult comes first: it clears the previous result, attaches EventOpenHandler and writes
 * the texts with the values from before the pull. DoResultGachaShow then replaces the machine with
 * the result and waits for the gauge, while the skeleton's events bring in the light, the mark and
 * the card beside it. _gachaCharacter and _isSkillMax have to be set before PrepareResult, as both
 * strands read them.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

// The reveal: from the capsule's burst to the card with the result, timed by the events of the capsule's animation.
public sealed partial class DGachaResultPopup
{
    private const float GaugeDelay = 0.5f, LevelUpSeconds = 0.5f, FillSeconds = 1;

    [Wired] private Vector3 _gachaStartScale, _gachaEndScale;
    [Wired] private float _scaleDuration;
    [Wired] private GameObject _resultBackGround = null!, _resultObject = null!, _newCharacter = null!;
    [Wired] private GameObject _scoreObject = null!, _skillGaugeObject = null!;
    [Wired] private SkeletonGraphic _resultCharacter = null!, _gachaOpenSpine = null!;
    [Wired] private Transform _lightHolder = null!;
    [Wired] private Image _markImage = null!, _ribbon = null!;
    [Wired] private DTextLabelController _markText = null!, _characterName = null!, _skillDescription = null!, _skillMaxText = null!;
    [Wired] private DTextLabelController _skillLevel = null!, _skillPercentText = null!;
    [Wired] private DTextLabelController _preScoreText = null!, _nextScoreText = null!, _scoreText = null!;
    [Wired] private DSlicedGauge _skillExperience = null!;
    [Wired] private Animator _closeAnimator = null!, _markAnimator = null!;

    /// <summary>The reveal has ended, and only the close button is left.</summary>
    public bool IsResultEnd { get; private set; }

    /// <summary>
    /// A new toy has no earlier progress to start from and a maxed trick has nothing left to fill.
    /// Both leave the gauge and the scores hidden and end DoSkillGuageDirection at once.
    /// </summary>
    private bool HasGauge => !_gachaCharacter.isNew && !_isSkillMax;

    private void HideResult()
    {
        IsResultEnd = false;
        // Routines are stopped before the parts are hidden, or a reveal still running could switch
        // them on again.
        StopRoutines();
        _effects.ReturnAll();
        _resultBackGround.SetActive(false);
        _resultObject.SetActive(false);
        Component[] parts = [_gachaOpenSpine, _resultCharacter, _markImage, _closeButton];
        foreach (var part in parts) part.GameObject.SetActive(false);
    }

    /// <summary>Fills in the result while it is still hidden.</summary>
    private void PrepareResult()
    {
        HideResult();
        LoadSkeleton(_gachaOpenSpine, "gacha_ch", EventOpenHandler);
        // An id without a descriptor does not stop the reveal: the figure and the name stay empty
        // and the ribbon falls back to purple.
        var toy = GameData.CharacterDescriptorManager.Find(_gachaCharacter.id);
        _resultCharacter.Data = toy == null ? null : DSpineUtil.GetCharacterSkeletonDataAsset(toy.ResourceId);
        _resultCharacter.Animation = toy?.InGameAni1 ?? "";
        _characterName.text = toy?.Name ?? "";
        _ribbon.Sprite = Resources.Load<Sprite>($"ui/panels/ribbon_{toy?.BlockColorList[0].ColorName ?? Enum_BlockColor.Purple}");

        var skill = _gachaCharacter.gachaSkill;
        _newCharacter.SetActive(_gachaCharacter.isNew);
        // The text is empty both when the trick has no row and when its row has an empty DescKey.
        _skillDescription.text = GameData.SkillDescriptorManager.Find(skill.id) is { DescKey: not "" } row
            ? row.GetDescription(row.DescKey)
            : "";
        _scoreText.text = DStringUtil.CommaNumberText(_gachaCharacter.curBlockScore);

        _skillMaxText.GameObject.SetActive(_isSkillMax);
        // Reads the name back from the label filled above, so that assignment has to come first.
        _skillMaxText.text = StringDescriptor.GetString("All_MailBox_Desc_SkillMax", _characterName.text);

        _skillGaugeObject.SetActive(HasGauge);
        _scoreObject.SetActive(HasGauge);
        _preScoreText.text = $"{_gachaCharacter.preBlockScore}";
        _nextScoreText.text = $"{_gachaCharacter.curBlockScore}";
        // Level and gauge start with the values from before the pull. DoSkillGuageDirection later
        // moves them to the current ones.
        _skillLevel.text = DStringUtil.FormattedAmountText(skill.preLevel, skill.maxLevel);
        ShowGauge(ExpShare.Of(skill.preCurExp, skill.preMaxExp));
    }

    /// <summary>
    /// With skip only the wait for the machine's animation is left out; a delay above 0 still
    /// counts. An animation of 3 seconds and a delay of 0.5 put the result at 3.5 seconds. If the
    /// skeleton or its animation is missing, the length counts as 0.
    /// </summary>
    private IEnumerator<Wait> DoResultGachaShow(float delay, bool skip)
    {
        if (!skip)
            yield return Wait.Seconds(_gachaMechineSpine.Data?.FindAnimation("gacha")?.Length ?? 0);
        if (delay > 0) yield return Wait.Seconds(delay);

        // The machine's effects and those of the reveal share one holder, so the old ones are
        // returned before the reveal plays its own.
        _effects.ReturnAll();
        ShowMachine(false);
        DSoundPlayer.PlayBGM("BGM_Gacha_Result");
        DSoundPlayer.PlaySound("SFX_UI_Popup_GachaResult");
        _resultBackGround.SetActive(true);
        _gachaOpenSpine.GameObject.SetActive(true);
        _resultCharacter.GameObject.SetActive(true);
        // The start scale is set anew each time, so that the figure grows from it. OutBack
        // overshoots the end scale a little before it settles.
        _resultCharacter.Transform.LocalScale = _gachaStartScale;
        _resultCharacter.Transform.ScaleTo(_gachaEndScale, _scaleDuration).Ease(Ease.OutBack);
        if (_gachaOpenSpine.Player == null) ShowCard();   // otherwise the close button would never appear

        yield return Wait.Seconds(GaugeDelay);
        yield return Wait.For(DoSkillGuageDirection());
        while (_closeAnimator.IsIn("gacha_close") && _closeAnimator.NormalizedTime < 1) yield return Wait.Frame;
        // Reached only after the gauge has finished and when the close button is not in the middle
        // of its gacha_close animation. A routine stopped earlier leaves this false.
        IsResultEnd = true;
    }

    private void EventOpenHandler(TrackEntry entry, SkeletonEvent e)
    {
        switch (e.Name)
        {
            case "ga_key_backlight":
                string light = _gachaCharacter.isNew ? "Effect_Gachya_Light_Yellow" : "Effect_Gachya_Light_Blue";
                _effects.Play(light, _lightHolder, _popoupSpineSortingOrder.SortingOrder - 3);
                break;
            case "ga_key_pop_new_skill": ShowMark(); break;
            case "ga_key_pop_close": ShowCard(); break;
        }
    }

    private void ShowMark()
    {
        var skill = _gachaCharacter.gachaSkill;
        // The order of the cases matters: new comes before maxed, and maxed before a level gained.
        // A trick that goes from 4 to 5 of 5 therefore takes the second case and has no sound,
        // while one from 3 to 4 takes the third.
        var (key, sound) = _gachaCharacter switch
        {
            { isNew: true } => ("All_Gacha_Words_New", "SFX_UI_Gacha_New"),
            _ when _isSkillMax || skill.curLevel == skill.maxLevel => ("Shop_Gacha_Words_PickUpGacha_01", null),
            { isLevelUp: true } => ("All_Gacha_Words_SkillUp", "SFX_UI_Gacha_Skillup"),
            _ => ("All_Gacha_Words_Skill", null)
        };
        _markText.text = StringDescriptor.GetString(key);
        if (sound != null) DSoundPlayer.PlaySound(sound);
        string mark = _gachaCharacter.isNew ? "Icon_Com_Gacha_New_001" : "Icon_Com_Gacha_Skill_001";
        DSpriteUtil.SetSprite(_markImage, EDAssetBundle.SpriteAtlasCommonUI, mark, setNativeSize: true);
        _markImage.GameObject.SetActive(true);
        _markAnimator.Play("gacha");
    }

    /// <summary>
    /// From here on the popup can be closed, even while the gauge is still running.
    /// </summary>
    private void ShowCard()
    {
        _resultObject.SetActive(true);
        _closeButton.GameObject.SetActive(true);
        _closeAnimator.Play("gacha_close");
    }

    private IEnumerator<Wait> DoSkillGuageDirection()
    {
        if (!HasGauge) yield break;
        var skill = _gachaCharacter.gachaSkill;
        // A gain within one level is a single run from the old share to the new. A new level takes
        // two: with shares of 0.3 before and 0.25 after, the gauge goes from 0.3 to 1, the label
        // changes, and it goes from 0 to 0.25. Several levels gained at once still give only one
        // full run, and the label jumps to the last level.
        float start = ExpShare.Of(skill.preCurExp, skill.preMaxExp), target = ExpShare.Of(skill.curExp, skill.maxExp);
        if (skill.preLevel == skill.curLevel)
        {
            // With a target of 0 the gauge stays where PrepareResult has put it.
            if (target > 0) yield return Wait.For(FillGauge(start, target, FillSeconds));
            yield break;
        }

        yield return Wait.For(FillGauge(start, 1, LevelUpSeconds));
        _effects.Play("Effect_Gachya_Up", _lightHolder, _characterSortingOrder.SortingOrder + 1);
        _skillLevel.text = DStringUtil.FormattedAmountText(skill.curLevel, skill.maxLevel);
        _skillLevel.Transform.PunchScale(new Vector3(0.4f, 0.4f, 0), 0.4f);
        _resultCharacter.Transform.PunchScale(new Vector3(0.12f, 0.12f, 0), 0.4f);
        if (skill.curLevel == skill.maxLevel)
        {
            // No level follows, so the gauge stays full and the text replaces the percentage
            // written by the last step.
            _scoreObject.SetActive(false);
            _skillPercentText.text = StringDescriptor.GetString("All_Gacha_Words_Max");
            yield break;
        }
        // Emptied explicitly, because with a target of 0 no second run follows that would do it.
        ShowGauge(0);
        if (target > 0) yield return Wait.For(FillGauge(0, target, LevelUpSeconds));
    }

    // A routine and not a tween, so that it ends with the popup.
    private IEnumerator<Wait> FillGauge(float from, float to, float seconds)
    {
        // Squaring the share of time makes the gauge start slowly: from 0.2 to 1 it stands at 0.4
        // after half the time. The loop ends without drawing the last position, so the call after
        // it sets the exact end.
        for (float time = 0; time < seconds; time += Clock.Delta)
        {
            ShowGauge(float.Lerp(from, to, float.Pow(time / seconds, 2)));
            yield return Wait.Frame;
        }
        ShowGauge(to);
    }

    private void ShowGauge(float fraction)
    {
        _skillExperience.Fill(fraction);
        _skillPercentText.text = ExpShare.Text(fraction);
    }
}
