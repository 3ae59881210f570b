/*
 * Checks how StringDescriptor answers before and after the full texts are loaded by
 * InitializeFromAsset, and how it fills places such as {0}. The language is set through OptionData
 * and takes effect at the next lookup.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class TextTests : EngineTest
{
    [Fact]
    public void A_missing_text_shows_its_key_only_once_all_texts_are_there()
    {
        LogWatch.Expect("No_Such_Text");
        OptionData.LanguageType = EDLanguageType.KO;
        // Common texts are there before the tables are loaded. A key without one gives null, while
        // an unknown text gives an empty string until loading is done.
        Assert.Equal("확인", StringDescriptor.GetCommonString(COMMON_STRING_KEY.OK));
        Assert.Null(StringDescriptor.GetCommonString((COMMON_STRING_KEY)26));
        Assert.Equal("", StringDescriptor.GetString("No_Such_Text"));

        GameData.InitializeFromAsset();
        Assert.Equal("No_Such_Text", StringDescriptor.GetString("No_Such_Text"));
        OptionData.LanguageType = EDLanguageType.EN;
        Assert.Equal("Play", StringDescriptor.GetString("Lobby_Button_Play"));
        Assert.Equal("Wishes", StringDescriptor.GetString("Mission_ToyMission_Title_ToyMission"));
    }

    [Fact]
    public void Texts_take_as_many_values_as_they_have_places()
    {
        LogWatch.Expect("Missing places");
        GameData.InitializeFromAsset();
        OptionData.LanguageType = EDLanguageType.EN;
        Assert.Equal("Hearts\n3 / 5", StringDescriptor.GetString("All_Common_Script_Heart_Desc", 3, 5));
        // Without values the text comes back unformatted. One value for two places gives a hint
        // with the key instead of a FormatException.
        Assert.Equal("Hearts\n{0} / {1}", StringDescriptor.GetString("All_Common_Script_Heart_Desc"));
        Assert.Equal("Check TextFormat : 'All_Common_Script_Heart_Desc' ", StringDescriptor.GetString("All_Common_Script_Heart_Desc", 3));
    }
}
