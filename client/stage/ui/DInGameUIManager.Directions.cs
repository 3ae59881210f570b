/*
 * Plays the scripted sequences around the board as coroutines. Fever and time up are started here
 * and return at once, while the continue and toy king sequences are handed back as enumerators, so
 * the caller must run them and can wait for their end. The continue sequence and AddTime share the
 * bought seconds held by the game manager.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

// The sequences around the board for fever, time up, continue and game over.
public sealed partial class DInGameUIManager
{
    private const string Music = "BGM_Ingame_Common_1", ToyKingClip = "Popup_Animation_ToyKing";

    public void PlayFeverTime() => StartRoutine(_feverUI.PlayFeverTime());

    public void InvokeTimeUpDirection(Action? finish)
    {
        DSoundPlayer.PlaySound("SFX_UI_Ingame_TimeUp");
        StartRoutine(_timeBoard.DoPlayTimeUpDirection(finish));
    }

    /// <summary>Adds the bought seconds to the clock, counts down, and resumes the stage.</summary>
    public IEnumerator<Wait> DoContinueDirection()
    {
        var controller = InGameController;
        bool isFinished = false;
        FieldBlind.SetActive(true);
        // Set before either animation starts, so that an early finish isn't missed. The loop below
        // waits for this flag.
        _timeBoard.TimeGear.SetFinishAction(() => isFinished = true);
        yield return Wait.For(_timeBoard.DoAdditionTimeDirection(controller.GameManager.ContinueAddtionTime));
        DSoundPlayer.PlayBGM(Music);
        _timeBoard.PlayGearDirection();
        while (!isFinished) yield return Wait.Frame;
        FieldBlind.SetActive(false);
        controller.LockUserInput = false;
        // The stage music was started above, so during fever it has to give way again, unless the
        // fever music is already playing.
        if (controller.FactorManager.IsFever() && !DSoundPlayer.IsPlaySound(DFeverSystem.Music))
        {
            DSoundPlayer.PauseBGM(0);
            DSoundPlayer.PlaySound(DFeverSystem.Music);
        }
        controller.Resume();
        controller.ReservePlayGuide();
    }

    /// <summary>Adds the bought time once, however often it is called.</summary>
    public void AddTime()
    {
        // Setting the amount to zero is what makes repeats harmless: with 5 seconds bought, the
        // first call adds 5 and the next adds 0.
        var game = InGameController.GameManager;
        InGameController.FactorManager.ConditionSystem.Increase(game.ContinueAddtionTime);
        game.ContinueAddtionTime = 0;
    }

    public IEnumerator<Wait> DoToyKingTextDirection()
    {
        _gameOverBackground.SetActive(true);
        _toyKingUIObject.SetActive(true);
        var words = _toyKingTextObject.Get<ClipPlayer>()!;
        words.Play(ToyKingClip);
        if (DEffectSystem.Instance.RentRenewal(EDAssetBundle.UICommonEffect, "Effect_UI_ToyKing", Vector3.Zero, 90) is { } effect)
        {
            effect.Transform.SetParent(_toyKingUIObject.Transform, keepWorld: false);
            (effect.Transform.LocalPosition, effect.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
            effect.PlayEffectEmitter(null);
        }
        // The length of the clip decides how long the text and its background stay.
        yield return Wait.Seconds(words.Length(ToyKingClip));
        _toyKingUIObject.SetActive(false);
        _gameOverBackground.SetActive(false);
    }
}
