namespace Vorna;

/// <summary>Stands on one side for left-handed players and on the other for right-handed ones.</summary>
public interface IInGameUISideComponent
{
    void ToggleSide(Enum_Direction direction);
}
