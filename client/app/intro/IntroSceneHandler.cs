/*
 * Runs the start-up from the first tables to the notices and then loads the tutorial or the lobby.
 * OnCreated prepares the scene and fills the queue, and OnStarted starts the routine that takes
 * one step at a time: Initialize, CheckPlay until the step calls OnEnd, then OnComplete. The
 * sign-in step is handed ActiveLoginBtn to show the buttons, whose clicks go to the publisher
 * through SignIn.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Sdk;

namespace Vorna;

/// <summary>The title scene, which runs the start-up steps in order.</summary>
public sealed class IntroSceneHandler : SceneHandler
{
    [Wired] private GameObject _eventSystem = null!;
    [Wired] private DAssetBundleDownloadUI _assetDownloadUI = null!;
    [Wired] private Button _quibLoginBtn = null!;
    [Wired] private Button _guestLoginBtn = null!;
    [Wired] private GameObject _dimObject = null!;
    [Wired] private GameObject _leftBlock = null!, _rightBlock = null!;

    private Queue<DIntroStepBase> _introStepQueue = [];

    /// <summary>
    /// Despite its name it is false during the first creation of this scene and true from then on.
    /// </summary>
    public static bool IsFirstAwake { get; private set; }
    public static bool IsPreLoadAsync { get; set; }
    /// <summary>All steps have completed since the start, or since the downloaded content was last deleted.</summary>
    public static bool IsConnectedServer { get; set; }

    public DAssetBundleDownloadUI AssetDownloadUI => _assetDownloadUI;

    protected override void OnCreated()
    {
        // this scene loads without the handler's steps, but its requests need the wait indicator
        ResourceSystem.InitailizeSceneLoad();
        _quibLoginBtn.OnClickAddListener(OnClickQuibLogin);
        _guestLoginBtn.OnClickAddListener(OnClickGuestLogin);
        // The buttons stay hidden until the sign-in step's publisher call asks for them.
        ActiveLoginBtn(false);
        _assetDownloadUI.GameObject.SetActive(false);
        _eventSystem.SetActive(true);
        if (!IsFirstAwake)
        {
            // Reading Instance is the whole purpose, and the value is dropped. The static flag
            // limits this to the first time the scene is created.
            _ = DDataManager.Instance;
            IsFirstAwake = true;
        }
        // The order matters: the language is chosen before the sign-in, and the login needs the
        // user key and token that the sign-in provides. The tables are loaded before the login
        // too.
        _introStepQueue = new([
            new DIntroPreLoadStep(), new DIntroSelectLanguageStep(), new DIntroQuibServiceStep(),
            new DIntroCDNDownAndLoadDataStep(), new DIntroRequesetLoginStep(), new DIntroOzuNoticeStep()
        ]);
    }

    protected override void OnStarted()
    {
        PopupManager.Initiize();
        StartRoutine(DoIntroLoad());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PopupManager?.ClearPopupManager();
    }

    private IEnumerator<Wait> DoIntroLoad()
    {
        DSoundPlayer.PlayBGM("BGM_Intro");
        yield return Wait.For(DoIntroStep());
    }

    private IEnumerator<Wait> DoIntroStep()
    {
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.INTRO_S);
        while (_introStepQueue.TryDequeue(out var step))
        {
            // Initialize must come before CheckPlay because it sets the flag that CheckPlay loops
            // on. A step that calls OnEnd within Initialize therefore passes without running
            // UpdatePlay.
            step.Initialize(this);
            yield return Wait.For(step.CheckPlay());
            step.OnComplete();
        }
        // Reached only when the queue is empty, so a step that never ends also keeps this false.
        IsConnectedServer = true;
        _eventSystem.SetActive(false);
        _dimObject.SetActive(true);
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.INTRO_E);
        App.DailyActionProcessor.Initailize();
        TutorialSystem.Initialized();
        if (TutorialSystem.CheckEnterTutoral())
            SceneController.Instance.LoadSceneAsync(VornaSceneName.Tutorial, Enum_LoadSceneMode.Single);
        else SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.Loading);
    }

    public void ActiveLoginBtn(bool isActive)
    {
        Show(_quibLoginBtn, "All_Common_Button_Quib");
        Show(_guestLoginBtn, "All_Common_Button_Guest");
        // The buttons are shown in place of the blocks.
        _leftBlock.SetActive(!isActive);
        _rightBlock.SetActive(!isActive);

        void Show(Button button, string text)
        {
            // Uses isActive of the enclosing method, so both buttons switch together. The text is
            // bound only when they are shown.
            button.GameObject.SetActive(isActive);
            if (isActive) DUIUtil.BindText(button.GetBelow<Label>()!, text);
        }
    }

    public void OnClickQuibLogin() => SignIn(AuthProvider.AuthProviderQUIB);
    public void OnClickGuestLogin() => SignIn(AuthProvider.AuthProviderGuest);

    private void SignIn(AuthProvider provider)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Hidden before the sign-in starts, so a second press can't start another one.
        ActiveLoginBtn(false);
        Publisher.TrySignIn(provider);
    }
}
