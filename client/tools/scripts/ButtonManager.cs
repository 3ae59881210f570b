/*
 * Loads SecondScene or FirstScene by name when the matching button is clicked, and logs each pause
 * and resume.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Switches between two scenes without the scene controller, and logs pauses.</summary>
public sealed class ButtonManager : Component
{
    /// <summary>
    /// Either may be left unset, for a scene that leads only one way.
    /// </summary>
    [Wired] private Button? _nextButton, _backButton;

    public static void OnNextScene() => Scenes.Load("SecondScene");
    public static void OnBackScene() => Scenes.Load("FirstScene");

    protected override void OnCreated()
    {
        _nextButton?.Clicked += OnNextScene;
        _backButton?.Clicked += OnBackScene;
    }

    protected override void OnPaused(bool paused) => Log.Message("Button::OnApplicationPause " + (paused ? "Pause" : "Resume"));
}
