/*
 * Setting the text also restarts the fitter, which hides the bubble and resizes it one frame
 * later.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A bubble as large as its text.</summary>
public sealed class DSpeechBubble : Component
{
    [Wired] private Label _desc = null!;
    [Wired] private DSpeechBubbleSizeFitter _bubbleSizeFitter = null!;

    public string text
    {
        set
        {
            _desc.Text = value;
            _bubbleSizeFitter.UpdateFitter();
        }
    }
}
