/*
 * Opens the error popup with the first word that is a positive number as its code, or -1 without
 * one.
 */
namespace Vorna.Gallery;

public sealed class ErrorPage : GamePopupPage
{
    public override string About => "a failed request: retry or restart";

    protected override void Open() =>
        PopupManager.OpenErrorPopup(
            Refusal(Words.Select(word => int.TryParse(word, out int code) ? code : 0).FirstOrDefault(code => code > 0, -1)));
}
