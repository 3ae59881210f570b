using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One page of the lobby's row: a toy's home.</summary>
public sealed class DLobbyDioramaListView : Component, IDrawScope
{
    /// <summary>The last part of the way out, on which a page that moves fades.</summary>
    private const float FadingWay = 2;

    private int _step;

    public int CharacterID { get; private set; }
    public ToyMission? ToyMission { get; set; }

    /// <summary>Null for a home that can't be built.</summary>
    public DDioramaStage? Stage { get; private set; }

    public bool HasOpenWish => ToyMission?.mission is { missionId: not 0, isAccomplished: false };
    public float X => Transform.LocalPosition.X;

    private int CurrentStep => User.GetCharacter(CharacterID)?.diorama.curStep ?? 1;

    /// <summary>Builds the home, paused.</summary>
    public void InitializeDioramaView(DLobbyBackground lobbyDiorama, int characterId, ToyMission? toyMission, DLobbyUIManager lobbyUI)
    {
        (CharacterID, ToyMission) = (characterId, toyMission);
        _step = CurrentStep;
        var gameData = GameData;
        var character = gameData.CharacterDescriptorManager.Get(characterId);
        Stage = DDioramaStage.CreateDiorama(characterId, character.DioramaId, _step, character, gameData.DioramaDescriptorManager);
        if (Stage == null) return;
        Stage.Transform.SetParent(Transform, keepWorld: false);
        Stage.Transform.LocalPosition = OffsetOf(character.Grade);
        Stage.PauseUpdate = true;
        DGameObjectUtil.SetLayerRecursively(GameObject, Layers.Index(DLobbyBackground.LAYER));
    }

    /// <summary>The larger the land, the lower it stands, so that all seem to be in the middle of the table.</summary>
    private static Vector3 OffsetOf(string grade) => new(0, grade switch { "S" => -0.6f, "N1" => -0.39f, "N2" => -0.3f, _ => 0 }, 0);

    /// <summary>Shows the home's current step. An unchanged step is left alone, so that the toy isn't reset.</summary>
    public void RefreshLevel()
    {
        if (_step == CurrentStep) return;
        _step = CurrentStep;
        Stage?.SetStep(_step, true, true);
    }

    /// <param name="mount">How far to the right.</param>
    /// <param name="speed">Units per frame.</param>
    public void MovePos(float mount, float speed, Action? onComplete)
    {
        StopRoutines();
        StartRoutine(DoApproachTo(PageMotion.Shifted(Transform, mount), speed, onComplete));
    }

    public IEnumerator<Wait> DoApproachTo(Vector2 targetPos, float speed, Action? onComplete) =>
        PageMotion.Approach(Transform, targetPos, speed, onComplete);

    // A page fades where the next one begins, and the neighbours of a row at rest aren't drawn at all.
    bool IDrawScope.Enter(DrawList list)
    {
        float shown = Math.Clamp((DLobbyBackground.DIRAMA_BACTH_GAP - 0.1f - Math.Abs(X)) / FadingWay, 0, 1);
        list.State.Alpha *= shown;
        return shown > 0;
    }
}
