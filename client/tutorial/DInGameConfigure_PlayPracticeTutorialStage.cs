/*
 * Prepares a practice board that the tutorial leads. The constructor takes the characters from the
 * server's response. StartStage then sets the board's hooks, hands the controller to the tutorial,
 * loads its step and enters the idle state, before it puts the tutorial's speaker on the belt.
 * ClearStage tells the server that the practice is done.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>A practice board whose blocks are placed by the tutorial. It has no time limit and no rewards.</summary>
public sealed class DInGameConfigure_PlayPracticeTutorialStage : DInGameConfigure
{
    public DInGameConfigure_PlayPracticeTutorialStage(DResponse response)
    {
        var stage = response.GetResponseMessage<PlayPracticeTutorialStage>()!;
        SetCharacters(stage.equippedCharacter, stage.characterList);
    }

    public override bool CanPause => false;

    public override void StartStage()
    {
        var ui = _inGameController.InGameUI!;
        var equipped = InGameData.EquippedCharacterInfo!;
        _inGameController.IsValidGuide = false;
        _inGameController.EndConditionTimeAction = () => DSoundPlayer.StopBGM(0);
        // Ignores its argument: each block asked for gets the colour of the character that was
        // equipped when the stage started.
        _inGameController.BoardManager.NextBlockColorGenerator = _ => equipped.ColorDescriptor!.ColorName;
        _inGameController.BoardManager.MaintainToyMachine = _ => true;
        ui.ConveyerBelt?.ShowSpotsShadows(false);
        // only the tutorial's speaker is shown on the belt
        foreach (var slot in ui.NpcSlots) slot.GameObject.GetOrAdd<CanvasGroup>().Alpha = 0;
        // The tutorial gets the controller before its step is loaded, and both happen before the
        // idle state begins.
        TutorialSystem.InitGameController(_inGameController);
        TutorialSystem.LoadStep(2);
        _inGameController.SetState<DInGameState_Idle>();
        // Without a belt no speaker is made, and InGameTutorialCharacter is not set here.
        if (ui.ConveyerBelt is { } belt)
        {
            // at the left end, where the tutorial's bubble points, and turned to the board
            var place = new GameObject("TutorialPlace", belt.Transform, new RectTransform()).Transform;
            (place.LocalPosition, place.LocalScale) = (new(-228, -84, 0), new(-1.5f, 1.5f, 1));
            string resource = equipped.CharacterDescriptor!.ResourceId;
            var character = DSpineUtil.CreateSkeletonGraphic(place, EDAssetBundle.CharacterSkeletonData, resource, resource);
            (character.Animation, character.Loop) = ("idle_0", true);
            character.GameObject.Name = "TutorialCharacter";
            // Multiplies with the scale of the place above: 0.4 * 1.5 = 0.6 in height and -0.6 in
            // width, where the minus mirrors the character.
            character.Transform.LocalScale = new Vector3(0.4f, 0.4f, 1);
            TutorialSystem.InGameTutorialCharacter = character;
        }
        _inGameController.FactorManager.ResetElapsedConditionValue();
        ui.SetActivePauseButton(false);
        DSoundPlayer.PlayBGM("BGM_Lobby_Common_1");
    }

    /// <summary>
    /// The empty callback drops the server's answer, so nothing here waits for it.
    /// </summary>
    public override void ClearStage() => NetworkHandler.RequestClearPracticeTutorialStage(_ => { });
}
