using Vorna.Engine;

namespace Vorna.Tests;

public sealed class TextTests : EngineTest
{
    private static DStringDescriptorManager Texts => DDataManager.Instance.GameData.StringDescriptorManager;

    [Fact]
    public void A_missing_text_shows_its_key_only_once_all_texts_are_there()
    {
        LogWatch.Expect("No_Such_Text");
        DDataManager.Instance.OptionData.LanguageType = EDLanguageType.KO;
        Assert.Equal("확인", Texts.GetCommonString(COMMON_STRING_KEY.OK));
        Assert.Null(Texts.GetCommonString((COMMON_STRING_KEY)26));
        Assert.Equal("", Texts.GetString("No_Such_Text"));

        DDataManager.Instance.GameData.InitializeFromAsset();
        Assert.Equal("No_Such_Text", Texts.GetString("No_Such_Text"));
        DDataManager.Instance.OptionData.LanguageType = EDLanguageType.EN;
        Assert.Equal("Play", Texts.GetString("Lobby_Button_Play"));
        Assert.Equal("Wishes", Texts.GetString("Mission_ToyMission_Title_ToyMission"));
    }

    [Fact]
    public void Texts_take_as_many_values_as_they_have_places()
    {
        LogWatch.Expect("Missing places");
        DDataManager.Instance.GameData.InitializeFromAsset();
        DDataManager.Instance.OptionData.LanguageType = EDLanguageType.EN;
        Assert.Equal("Hearts\n3 / 5", Texts.GetString("All_Common_Script_Heart_Desc", 3, 5));
        Assert.Equal("Hearts\n{0} / {1}", Texts.GetString("All_Common_Script_Heart_Desc"));
        Assert.Equal("Check TextFormat : 'All_Common_Script_Heart_Desc' ", Texts.GetString("All_Common_Script_Heart_Desc", 3));
    }
}
