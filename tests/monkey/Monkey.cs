using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>Presses, swipes, scrolls, types, hits Escape and leaves the window at random. The same seed makes the same choices.</summary>
internal sealed class Monkey(int seed, Action<string> note)
{
    private static readonly string[] Words = ["Mila", "Bo", "a", "<b>{0}", "ともだち", "  ", "p1", "Wolfeschlegelsteinhausen"];

    private readonly Random _random = new(seed);
    private readonly Dictionary<string, int> _presses = [];

    /// <summary>Makes one input, then waits, often too briefly.</summary>
    public void Act()
    {
        bool isPlaying = Scenes.Active.Name == VornaSceneName.Game && PopupManager.ActivePopupList.Count == 0;
        switch (_random.Next(100))
        {
            case var _ when isPlaying && _random.Next(20) > 0: Play(); break;
            case < 40 when TextField.Focused != null: Type(); break;
            case < 78: PressSomething(); break;
            case < 88: Tap(Anywhere()); break;
            case < 95: Swipe(Anywhere()); break;
            case < 96: LeaveWindow(); break;
            case < 98: Input.Scroll(_random.Next(-5, 6)); break;
            default: Escape(); break;
        }
        Loop.Advance(_random.Next(4) == 0 ? 0 : _random.Next(12), 0.1f);
    }

    /// <summary>Prefers the controls that it has pressed least, so that it reaches rare screens.</summary>
    public void PressSomething()
    {
        var choice = Hand.Reachable().Where(control => !EndsTheGame(control))
            .MinBy(control => Penalty(control) * -Math.Log(1 - _random.NextDouble()));
        if (choice != null && (!IsOnTopBar(choice) || _random.Next(6) == 0)) Press(choice);
        else
        {
            Tap(Anywhere());
            Loop.Advance(5, 0.1f);
        }
    }

    public void Press(GameObject control)
    {
        note("press " + control.Path);
        _presses[control.Path] = _presses.GetValueOrDefault(control.Path) + 1;
        var middle = Hand.MiddleOf(control.Transform);
        Hand.Tap(middle);
        if (_random.Next(8) == 0) Hand.Tap(middle);
    }

    // The button that quits the game. Random taps hit it often enough.
    public static bool EndsTheGame(GameObject control) => control.GetAbove<DAppQuitUI>() != null && control.Name == "Yes";

    private static bool IsOnTopBar(GameObject control) => control.Path.Contains("/TopUI/") && control.Name != "Option";

    // A weight against pressing a control. The top bar is nearly always reachable and leads only to the shop, and declining a retry
    // restarts the game.
    private double Penalty(GameObject control)
    {
        bool isDull = IsOnTopBar(control) || control.Name == "No" && PopupManager.HasRetries;
        return Math.Pow(1 + _presses.GetValueOrDefault(control.Path), 2) * (isDull ? 50 : control.Name == "Play" ? 0.3 : 1);
    }

    private void Play()
    {
        // Shortens the stage; otherwise few stages would reach their end.
        if (_random.Next(8) == 0 && App.InGameConfigure is DInGameConfigure_PlayStage)
            Find.First<DInGameController>()?.FactorManager?.DecreaseCondition(10);
        if (_random.Next(6) == 0 && Find.First<DInGameSkillButton>() is { } trick) Press(trick.GameObject);
        else Swipe(new(_random.Next(150, 490), _random.Next(250, 630)));
    }

    private Vector2 Anywhere() => new(_random.Next((int)Screen.Width), _random.Next((int)Screen.Height));

    private void Tap(Vector2 place)
    {
        note($"tap {place} on {Pointer.ElementsAt(place).FirstOrDefault()?.Path}");
        Hand.Tap(place);
    }

    private void Swipe(Vector2 from)
    {
        var way = Vector2.Transform(new(_random.Next(60, 300), 0), Matrix3x2.CreateRotation(_random.Next(4) * MathF.PI / 2));
        note("swipe");
        Hand.Drag(from, from + way);
    }

    private void Type()
    {
        string word = Words[_random.Next(Words.Length)];
        note("type " + word);
        for (int i = _random.Next(20); i > 0; i--) Hand.PressKey(Key.Backspace);
        Input.Type(word);
        Loop.Advance(1);
    }

    private void LeaveWindow()
    {
        note("minimise");
        Loop.SetPaused(true);
        Clock.MoveTo(Clock.UtcNow.AddMinutes(_random.Next(5) == 0 ? 20 * 60 : _random.Next(30)));   // sometimes into the next day
        Loop.SetPaused(false);
    }

    private void Escape()
    {
        note("Escape");
        Hand.PressKey(Key.Escape);
    }
}
