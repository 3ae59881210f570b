/*
 * Checks that settings survive a restart, that damaged ones don't stop the game, and that changes
 * of language or account show up where they should. A restart is played by StartAnew, which closes
 * the loop, has Storage read its folder again and opens the loop anew. Other tests put raw text
 * into StoredSettings or the file itself before the settings are read. The clock is set by hand,
 * since the daily reset depends on it.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna.Tests;

/// <summary>The player's data that is stored on the device.</summary>
public sealed class StoredDataTests : EngineTest
{
    /// <summary>
    /// The storage is read between Close and Open, so that the new run begins with what the file
    /// holds. The clock is set last, to noon on 1 June.
    /// </summary>
    private void StartAnew()
    {
        Loop.Advance(1);
        Loop.Close();
        Storage.Use(Data);   // reads the file again, as a new process does
        Loop.Open();
        Clock.SetUtc(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
    }

    [Fact]
    public void Options_and_marks_are_there_after_a_restart()
    {
        // In UTC the reset hour of 11 can be compared directly with the times below. The zone is
        // static and is put back at the end.
        Clock.Zone = TimeZoneInfo.Utc;
        OptionData.LanguageType = EDLanguageType.TH;
        OptionData.IsPushOn = true;
        // Set to another language than the option, so that "th" after the restart can only come
        // from the stored option.
        Typefaces.Language = "en";
        var storage = LocalStorage;
        storage.CheckAndUpdateNextResetTime(11);
        storage.ToggleNoMoreViewNotice(7, true);
        storage.AddNewCharacter(5);
        storage.AddNewCharacter(5);
        storage.MarkConfirmCharacter(5);

        StartAnew();
        Assert.Equal((EDLanguageType.TH, true), (OptionData.LanguageType, OptionData.IsPushOn));
        Assert.Equal("th", Typefaces.Language);
        storage = LocalStorage;
        Assert.True(storage.IsNoMoreViewNotice(7));
        // Added twice and confirmed before the restart, the toy is still contained: confirming
        // doesn't remove it.
        Assert.True(storage.IsContainNewCharacter(5));

        // One minute past the reset at 11:00, so the hidden notice is shown again and the next
        // reset is on 3 June.
        Clock.SetUtc(new DateTimeOffset(2026, 6, 2, 11, 1, 0, TimeSpan.Zero));
        Assert.True(storage.CheckAndUpdateNextResetTime(11));   // a new day
        Assert.False(storage.IsNoMoreViewNotice(7));
        Assert.Equal(new DateTime(2026, 6, 3, 11, 0, 0), DateUtil.FromTimestamp(storage.GetNextDailyResetTimeStamp()));

        // The stored reset now lies a month ahead and would block all resets until then. It has to
        // be set anew, and as 10:00 is before the hour, to the same day.
        Clock.SetUtc(new DateTimeOffset(2026, 5, 2, 10, 0, 0, TimeSpan.Zero));   // until now the clock was wrong
        Assert.True(storage.CheckAndUpdateNextResetTime(11));
        Assert.Equal(new DateTime(2026, 5, 2, 11, 0, 0), DateUtil.FromTimestamp(storage.GetNextDailyResetTimeStamp()));
        Clock.Zone = TimeZoneInfo.Local;
    }

    /// <summary>
    /// The texts set aside are broken JSON, a bare null, or JSON with values that can't be used: a
    /// null entry, an unknown language, a time beyond any date. Null in place of a list or a
    /// country code is tolerated, so the last text isn't copied to the ".bad" key.
    /// </summary>
    [Theory]
    [InlineData("nonsense", true)]
    [InlineData("{ \"LanguageType\": [", true)]
    [InlineData("null", true)]
    [InlineData("{ \"dailyResetInfo\": [null], \"LanguageType\": 99 }", true)]
    [InlineData("{ \"nextDailyResetTimeStamp\": 9000000000000000000 }", true)]
    [InlineData("{ \"newCharacters\": null, \"serviceCountryCode\": null }", false)]
    public void Rubbish_is_set_aside(string text, bool aside)
    {
        LogWatch.Expect("is reset");
        StoredSettings.Set(DOptionData.SAVE_KEY, text);
        StoredSettings.Set(DLocalStorage.SaveKey, text);
        Assert.False(OptionData.IsPushOn);
        Assert.InRange(OptionData.LanguageType, EDLanguageType.JA, EDLanguageType.TH);
        Assert.False(LocalStorage.IsExistNewCharacter());
        Assert.Equal(aside ? text : "", StoredSettings.GetText(DLocalStorage.SaveKey + ".bad"));
    }

    [Fact]
    public void A_null_setting_counts_as_missing_and_a_saved_volume_is_written_at_once()
    {
        string file = Path.Combine(Data, "settings.json");
        File.WriteAllText(file, """{ "LocalStorage": null }""");
        Storage.Use(Data);
        Assert.False(LocalStorage.IsExistNewCharacter());
        DSoundPlayer.SetBGMVolume(0.25f, save: true);
        // No frame passes between the call and this read, so the volume must have been written
        // within the call.
        Assert.Contains("0.25", File.ReadAllText(file));
    }

    [Fact]
    public void Chosen_boosters_stay_with_their_account()
    {
        var player = User;
        player.AddBoosterPopupItemSlotInfo(0, new());
        // Each login is recorded before the slot is chosen, so the second line shows what account
        // 1 kept and the third that account 2 doesn't inherit it.
        foreach (int account in (int[])[1, 1, 2])
        {
            player.UpdateData(new Login { userNo = account });
            Recorded.Add($"{account} {player.IsSelectBoosterPopupItemSlot(0)}");
            player.SetSelectBoosterPopupItemSlot(0, true);
        }
        Assert.Equal(["1 False", "1 True", "2 False"], Recorded);
    }

    [Fact]
    public void A_toy_is_named_in_the_language_of_the_moment()
    {
        LocalTables.Apply();
        var toy = GameData.CharacterDescriptorManager.Get(1);
        string english = toy.Name;
        OptionData.LanguageType = EDLanguageType.JA;
        // The same descriptor is asked twice, so its name must be looked up at each reading and
        // not stored.
        Assert.NotEqual(english, toy.Name);
    }
}
