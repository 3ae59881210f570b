namespace Vorna.Gallery;

public sealed class ExperiencePage : GamePopupPage
{
    public override string About => "what the toys have gained in a stage: levels, a lock, a visitor, a house that can grow";

    protected override void Open() =>
        DCharacterExpPopup.Address.Open()!.TestUpdate(noFlip: false);
}
