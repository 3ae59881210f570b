using R3;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>
/// Counts down to the next heart, or to the end of unlimited hearts. At zero it asks the server for the hearts, and pauses until
/// they arrive. During a stage it doesn't ask, since waiting for an answer would stop the player but not the clock.
/// </summary>
public sealed class DHeartControlSystem : Component, IVornaComponent
{
    public const long UPDATE_TIME = 1;

    private readonly ReactiveProperty<int> _heartCount = new();
    private readonly ReactiveProperty<long> _heartRemainSec = new(), _infiniteHeartRemainSec = new();
    private readonly ReactiveProperty<bool> _isInfiniteHeart = new();
    private readonly CompositeDisposable _subscriptions = [];
    private bool _isPause = true;

    public ReadOnlyReactiveProperty<int> HeartCount => _heartCount;
    public ReadOnlyReactiveProperty<long> HeartRemainSec => _heartRemainSec;
    public ReadOnlyReactiveProperty<bool> IsInfiniteHeart => _isInfiniteHeart;
    public ReadOnlyReactiveProperty<long> InfiniteHeartRemainSec => _infiniteHeartRemainSec;

    /// <summary>Hearts refill up to this count, one every <see cref="IntervalTime"/> seconds.</summary>
    public int ChargeMaxCount { get; private set; }
    public int IntervalTime { get; private set; }

    /// <summary>The hearts are asked for again when the player comes back to the window.</summary>
    public bool CanRefreshHeartInfoOfAppPause { get; set; }

    private static HeartInfo HeartInfo => User.RPHeartInfo.CurrentValue;

    public void Init()
    {
        // The first value is the empty default from before the login.
        User.RPHeartInfo.Skip(1).Subscribe(Apply).AddTo(_subscriptions);
        Observable.Interval(TimeSpan.FromSeconds(UPDATE_TIME)).Subscribe(_ => UpdateHeartInfo()).AddTo(_subscriptions);
    }

    private void Apply(HeartInfo info)
    {
        _heartCount.Value = info.count;
        _heartRemainSec.Value = info.remainTime;
        _isInfiniteHeart.Value = info.isTimeLimitedHeart;
        _infiniteHeartRemainSec.Value = info.remainTime;
        (ChargeMaxCount, IntervalTime) = (info.chargeMaxCount, info.intervalTime);
        _isPause = false;
    }

    private void UpdateHeartInfo()
    {
        if (_isPause) return;
        if (HeartInfo.isTimeLimitedHeart) UpdateInfiniteHeartRemainTime();
        else UpdateHeartRemainTime();
    }

    private void UpdateInfiniteHeartRemainTime() => CountDown(_infiniteHeartRemainSec);

    private void UpdateHeartRemainTime()
    {
        if (HeartInfo.count < HeartInfo.chargeMaxCount) CountDown(_heartRemainSec);
    }

    private void CountDown(ReactiveProperty<long> seconds)
    {
        seconds.Value = Math.Max(0, seconds.Value - UPDATE_TIME);
        if (seconds.Value == 0 && !Scenes.IsLoaded(VornaSceneName.Game)) RefreshHeartInfo();
    }

    public void RefreshHeartInfo()
    {
        _isPause = true;
        NetworkHandler.RequestRefreshHeartInfo(OnResRefreshHeartInfo);
    }

    /// <summary>Does nothing: the hearts arrive as a push, through the player's data.</summary>
    public void OnResRefreshHeartInfo(DResponse res) { }

    protected override void OnPaused(bool isPaused)
    {
        if (!isPaused && CanRefreshHeartInfoOfAppPause) NetworkHandler.RequestRefreshHeartInfo(OnResRefreshHeartInfo);
    }

    protected override void OnDestroyed()
    {
        _subscriptions.Dispose();
        foreach (var value in (IDisposable[])[_heartCount, _heartRemainSec, _isInfiniteHeart, _infiniteHeartRemainSec]) value.Dispose();
    }
}
