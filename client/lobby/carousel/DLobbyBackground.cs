using System.Numerics;
using R3;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>
/// The wrapping row of homes that the player pages through: the equipped toy's, and one for each toy with a wish.
/// Only the one in the middle is updated. The row is placed far away in the world and has its own camera.
/// </summary>
public sealed partial class DLobbyBackground : Component
{
    public const string LAYER = "LOBBY_DIORAMA";
    public const float DIRAMA_BACTH_GAP = 5;
    private const float Speed = 0.5f;
    private static readonly Vector3 RootPosition = new(100, -1.21f, 1);

    [Wired] private GameObject? _dioramaRoot;
    [Wired] private DLobbyDioramaListView _prefab = null!;

    private readonly Subject<DLobbyDioramaListView> _onChangeDioramaView = new();
    private DLobbyUIManager _lobbyUI = null!;
    private Routine _building;
    private int _checkMoveCount;
    private int? _wantedCharacterId;

    /// <summary>In order of creation, not from left to right.</summary>
    public List<DLobbyDioramaListView> DioramaViews { get; } = [];
    public bool IsMoving { get; private set; }
    public bool isEnableMoving { get; set; } = true;

    /// <summary>The page in the middle, whenever the row has come to rest.</summary>
    public Observable<DLobbyDioramaListView> OnChangeDioramaView => _onChangeDioramaView;

    private bool IsBusy => IsMoving || !_building.IsDone;

    static DLobbyBackground() => Layers.Define(LAYER);

    public void Init(DLobbyUIManager lobbyUIManager)
    {
        _lobbyUI = lobbyUIManager;
        if (_dioramaRoot == null)
        {
            _dioramaRoot = new GameObject("DioramaRoot", lobbyUIManager.Transform.Parent) { Layer = Layers.Index(LAYER) };
            _dioramaRoot.Transform.Position = RootPosition;
        }
        RefreshLobbyDiorama();
    }

    /// <summary>Moves the camera to the middle of the row, where it keeps its offset, and limits it to the row's layer.</summary>
    public void ShowThrough(Camera camera)
    {
        camera.Mask = Layers.Mask(LAYER);
        camera.Transform.SetParent(_dioramaRoot!.Transform, keepWorld: false);
    }

    /// <summary>Lays the row out again, with the equipped toy in the middle. Existing homes keep their state.</summary>
    public void RefreshLobbyDiorama()
    {
        _building.Stop();
        foreach (var view in DioramaViews) view.StopRoutines();
        IsMoving = false;
        _building = StartRoutine(DoPreloadAsync());
    }

    private IEnumerator<Wait> DoPreloadAsync()
    {
        int equippedId = User.EquippedCharacterId;
        DoCreateNewEquipCharacter(equippedId, WishOf(equippedId));
        yield return Wait.Frame;   // the answer that brought the toys may bring new wishes too

        User.ToyMissionList.Sort((a, b) => a.mission.displayOrder.CompareTo(b.mission.displayOrder));
        var characterIds = User.ToyMissionList.Select(wish => wish.characterId).Prepend(equippedId).Distinct()
            .Where(GameData.CharacterDescriptorManager.Has).ToList();
        foreach (var view in DioramaViews.FindAll(view => !characterIds.Contains(view.CharacterID)))
        {
            DioramaViews.Remove(view);
            view.GameObject.Destroy();
        }
        for (int i = 0; i < characterIds.Count; i++)
        {
            bool isNew = ViewOf(characterIds[i]) == null;
            DoCreateDiorma(characterIds[i], WishOf(characterIds[i]), i);
            if (isNew) yield return Wait.Frame;
        }
        _building = default;
        RefreshCurrentDiorama();
    }

    // The whole row is shifted, so that no two pages overlap until it has been laid out again.
    private void DoCreateNewEquipCharacter(int characterId, ToyMission? toyMission)
    {
        if (ViewOf(characterId) is { } known) Shift(-known.X);
        else if (DioramaViews.Count > 0) Shift(DIRAMA_BACTH_GAP - DioramaViews.Min(view => view.X));
        DoCreateDiorma(characterId, toyMission, 0);
    }

    private void DoCreateDiorma(int characterId, ToyMission? toyMission, int count)
    {
        if (characterId <= 0) return;
        if (ViewOf(characterId) is { } view)
        {
            view.ToyMission = toyMission;
            view.RefreshLevel();
        }
        else
        {
            view = _prefab.Instantiate(_dioramaRoot!.Transform);
            view.GameObject.SetActive(true);
            view.InitializeDioramaView(this, characterId, toyMission, _lobbyUI);
            DioramaViews.Add(view);
        }
        view.Transform.LocalPosition = new Vector3(DIRAMA_BACTH_GAP * count, 0, 0);
    }

    private void Shift(float distance)
    {
        foreach (var view in DioramaViews) view.Transform.LocalPosition += new Vector3(distance, 0, 0);
    }

    private DLobbyDioramaListView? ViewOf(int characterId) => DioramaViews.Find(view => view.CharacterID == characterId);
    private static ToyMission? WishOf(int characterId) => User.ToyMissionList.Find(wish => wish.characterId == characterId);

    public DLobbyDioramaListView? CenterDioramaView() => PageMotion.Middle(DioramaViews);

    public void SetEnableMoving(bool active) => isEnableMoving = active;

    /// <summary>Shows or hides the whole row. A move that this cuts short ends on the nearest page.</summary>
    public void SetDioramaView(bool active)
    {
        _dioramaRoot!.SetActive(active);
        if (active || !IsMoving) return;
        Shift(-CenterDioramaView()!.X);
        RefreshCurrentDiorama();
    }

    /// <param name="direction">1 brings pages from the left, -1 from the right.</param>
    /// <param name="moveCount">By how many pages.</param>
    public void MoveDioramaPage(int direction, int moveCount)
    {
        if (IsBusy || !isEnableMoving || !_dioramaRoot!.ActiveInHierarchy) return;
        _lobbyUI.SetQuestMarkActive(false, false);
        if (DioramaViews.Count < 2) return;
        DSoundPlayer.PlaySound("SFX_UI_Btn_NextPage");
        bool isRight = direction < 0;
        for (int count = 0; count < moveCount && direction != 0; count++)
            if (!PageMotion.HasPageBeyond(DioramaViews, isRight, DIRAMA_BACTH_GAP * count, DIRAMA_BACTH_GAP)) RefreshViewList(isRight);
        (_checkMoveCount, IsMoving) = (0, true);
        foreach (var view in DioramaViews) view.MovePos(direction * DIRAMA_BACTH_GAP * moveCount, Speed, CheckMoveComplete);
    }

    private void RefreshViewList(bool isRight) => PageMotion.WrapAround(DioramaViews, isRight, DIRAMA_BACTH_GAP);

    /// <summary>Brings a toy's home to the middle. If the row is busy, this happens once it has settled.</summary>
    public void MoveToDiorama(int characterId)
    {
        _wantedCharacterId = IsBusy ? characterId : null;
        if (IsBusy || ViewOf(characterId) is not { } target) return;
        int pages = (int)MathF.Round((target.X - CenterDioramaView()!.X) / DIRAMA_BACTH_GAP);
        if (pages != 0) MoveDioramaPage(-Math.Sign(pages), Math.Abs(pages));
    }

    private void CheckMoveComplete()
    {
        if (++_checkMoveCount == DioramaViews.Count) RefreshCurrentDiorama();
    }

    private void RefreshCurrentDiorama()
    {
        IsMoving = false;
        if (CenterDioramaView() is not { } center) return;
        RefreshQuestMarkDirection();
        _lobbyUI.ChangeQuestInfo(center.CharacterID, center.ToyMission);
        _lobbyUI.RefreshDioramaMoveButtons();
        _lobbyUI.RefreshCharacterChangeBtn();
        foreach (var view in DioramaViews) view.Stage?.PauseUpdate = view != center;
        _onChangeDioramaView.OnNext(center);
        if (_wantedCharacterId is { } wanted) MoveToDiorama(wanted);
    }
}
