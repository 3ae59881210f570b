namespace Vorna;

/// <summary>A part that switches sides for left-handed and right-handed players.</summary>
public interface IInGameUISideComponent
{
    void ToggleSide(Enum_Direction direction);
}
