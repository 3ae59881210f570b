namespace Vorna.Gallery;

public sealed class HeartNotEnoughPage : GamePopupPage
{
    public override string About => "no hearts are left";

    protected override void Open() => DHeartNotEnoughPopup.Address.Open();
}
