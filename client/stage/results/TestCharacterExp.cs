using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Shows what toys gain in a stage. The popup's preview takes its data from the factory methods here.</summary>
public sealed class TestCharacterExp : Component
{
    private const int ToyId = 7;
    private const string ToyResourceId = "Fabi";

    [Wired] private Button _testBtn = null!;
    [Wired] private bool TEST_NO_FLIP;
    /// <summary>A scene may set it; the script doesn't read it.</summary>
    [Wired] public DCharacterExpPopupSlot? testSlot;

    public DCharacterExpPopup? expPopup { get; private set; }

    public static DCharacterDescriptor? GetCharDesc() =>
        GameData.CharacterDescriptorManager.GetByResourceId(ToyResourceId);

    public static CharacterResult GetCharacterResultData() =>
        new() { id = ToyId, preCurExp = 10, preMaxExp = 100, curExp = 70, maxExp = 100, preLevel = 16, curLevel = 16, maxLevel = 20 };

    public static Diorama GetDiorama() => new() { id = 7, curStep = 1, maxStep = 5, elementId = 11, needElementCount = 3 };

    public void TestExpPopup()
    {
        expPopup = DCharacterExpPopup.Address.Open();
        expPopup?.TestUpdate(TEST_NO_FLIP);
    }

    protected override void OnStarted()
    {
        _testBtn.OnClickAddListener(TestExpPopup);
        _ = App;   // creates the common canvas
        DCommonUI.Instance.SetActiveTopUI(false);
        GameData.InitializeFromAsset();
    }
}
