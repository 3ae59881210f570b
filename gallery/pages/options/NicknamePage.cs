/*
 * Opens the nickname popup and plays the server's part: "warning" hands it refusal 20003, while
 * "result" puts "Mina" in the field and then delivers an empty response.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class NicknamePage : GamePopupPage
{
    public override string About => "a new player chooses a name; without a server the answer is made up";

    protected override void Open()
    {
        var popup = DNicknamePopup.Address.Open()!;
        var field = popup.GetBelow<TextField>(inactive: true)!;
        if (Words.Contains("warning")) popup.OnResErrorMakeNickname(Refusal(20003));
        if (!Words.Contains("result")) return;
        field.Value = "Mina";
        popup.OnResMakeNickname(new DResponse());
    }
}
