using Vorna.Engine;

namespace Vorna;

/// <summary>Tests the position of a home on screens narrower than the design size.</summary>
public sealed class TestDioramaRePosition : Component
{
    private const float BASE_WITH = Screen.DesignWidth, BASE_HIGHT = Screen.DesignHeight;

    [Wired] private Button _testBtn = null!;

    private Transform _dioramaRootObj = null!;

    /// <summary>The home's height when the scene starts.</summary>
    public float BASE_Y_POSITION { get; private set; }

    public void OnClickTest()
    {
        bool isNarrow = Screen.Width / Screen.Height < BASE_WITH / BASE_HIGHT;
        float scale = isNarrow ? Screen.Width / BASE_WITH * (BASE_HIGHT / Screen.Height) : 1;
        _dioramaRootObj.LocalPosition = new(100, BASE_Y_POSITION * scale, 0);
    }

    protected override void OnStarted()
    {
        _dioramaRootObj = Find.ByName("DioramaRoot")?.Transform ?? throw new InvalidOperationException("The scene has no DioramaRoot.");
        BASE_Y_POSITION = _dioramaRootObj.LocalPosition.Y;
        _testBtn.OnClickAddListener(OnClickTest);
    }
}
