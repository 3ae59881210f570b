using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One page of the lobby's row: a toy's home.</summary>
public sealed class DLobbyDioramaListView : Component, IDrawScope
{
    /// <summary>The rectangle that the home is scaled to fit.</summary>
    [Wired] private Rect _frame;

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
        Stage.FitInto(_frame);
        Stage.PauseUpdate = true;
        DGameObjectUtil.SetLayerRecursively(GameObject, Layers.Index(DLobbyBackground.LAYER));
    }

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

    // The neighbours of the page in the middle aren't drawn until the row moves.
    bool IDrawScope.Enter(DrawList list) => Math.Abs(X) < DLobbyBackground.DIRAMA_BACTH_GAP - 0.1f;
}
