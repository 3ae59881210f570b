/*
 * Refills a player's hearts from elapsed time, takes them away and reports the count and countdown
 * to the game. The state is Hearts and ChargingSince, the start of the running interval. Time
 * counts only when Charge is called, so it has to run before Spend and Info, which use both fields
 * as they stand.
 */
using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>A stage costs a heart, and hearts come back with time.</summary>
static class Hearts
{
    /// <summary>Adds the hearts that have charged since the last time.</summary>
    public static void Charge(Turn turn)
    {
        var player = turn.Player;
        var interval = Interval(turn);
        while (player.Hearts < turn.Rules.Heart.Charged && turn.Now - player.ChargingSince >= interval)
        {
            player.Hearts++;
            // Moving on by one interval, not to the present, keeps the remainder: at 10 minutes
            // each, 25 minutes give two hearts and leave 5 minutes towards a third.
            player.ChargingSince += interval;
        }
        // Nothing charges while the hearts are full, or if the clock was set back.
        if (player.Hearts >= turn.Rules.Heart.Charged || player.ChargingSince > turn.Now)
            player.ChargingSince = turn.Now;
    }

    public static void Spend(Turn turn)
    {
        // While this buff runs, a stage is free even with no hearts left.
        if (Buffs.Until(turn, VORNA_ENUM_Buff.ACTION_POINT_UNLIMITED) != null) return;
        if (turn.Player.Hearts < 1) throw new Refusal(VORNA_ENUM_ErrCode.ERR_NOT_ENOUGH_HEART);
        turn.Player.Hearts--;
    }

    public static VORNA_PUSH_HeartInfo Info(Turn turn)
    {
        // Without the buff, Until is null and so is the difference, which lets the charging time
        // take over below.
        var unlimited = Buffs.Until(turn, VORNA_ENUM_Buff.ACTION_POINT_UNLIMITED) - turn.Now;
        var interval = Interval(turn);
        bool isCharging = turn.Player.Hearts < turn.Rules.Heart.Charged;
        var rest = unlimited ?? (isCharging ? turn.Player.ChargingSince + interval - turn.Now : TimeSpan.Zero);
        return new VORNA_PUSH_HeartInfo
        {
            count = turn.Player.Hearts,
            chargeMaxCount = turn.Rules.Heart.Charged,
            maxCount = turn.Rules.Setting("HeartMax"),
            intervalTime = (int)interval.TotalSeconds,
            remainTime = (int)Math.Ceiling(rest.TotalSeconds),
            isTimeLimitedHeart = unlimited != null,
            isActionPointChargingTimeDown = Buffs.Until(turn, VORNA_ENUM_Buff.ACTION_POINT_CHARGING_TIME_DOWN) != null,
        };
    }

    /// <summary>
    /// The buff's value is a percentage off: 20 minutes with a value of 25 become 15.
    /// </summary>
    private static TimeSpan Interval(Turn turn) =>
        TimeSpan.FromMinutes(turn.Rules.Heart.Minutes) * (1 - Buffs.Value(turn, VORNA_ENUM_Buff.ACTION_POINT_CHARGING_TIME_DOWN) / 100.0);
}
