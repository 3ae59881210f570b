using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The player's magic stones, by colour.</summary>
public sealed class DDioramaElementPopup : DPopupBase
{
    public static readonly PopupAddress<DDioramaElementPopup> Address = new("CharacterManagement/DioramaElementPopup");

    [Wired] private DDioramaElementListBox _elementListBox = null!;
    [Wired] private Button _closeBtn = null!;

    protected override void OnAwake() => _closeBtn.OnClickAddListener(CloseWithSoundCancel);

    public override void SetupNetworkMessage(DResponse? response) =>
        RefreshElementList(response?.GetResponseMessage<EnterDioramaInven>()?.stepUpDioramaElementList ?? []);

    public void RefreshElementList(List<StepUpDioramaElement> elements)
    {
        _elementListBox.Initialize();
        foreach (var element in elements) _elementListBox.AddItem(new DDioramaElementListItemDescription(element));
    }

    public void RequestAndRefresh() => NetworkHandler.RequestDioramaInven(response => this.Alive()?.SetupNetworkMessage(response), null);
}
