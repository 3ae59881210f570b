namespace Vorna.StandIn;

partial class DeviceTokenExtra
{
    public const int TEXT_SIZE = 5, VALUE_SIZE = 5;

    private static readonly DeviceTokenExtra None = new();

    public StringList TextList { get; set; } = [];
    public IntList ValueList { get; set; } = [];

    public static DeviceTokenExtra Null() => None;

    public bool IsNull() => TextList.Size() == 0 && ValueList.Size() == 0;
    public StringList Texts() => TextList;
    public IntList Values() => ValueList;

    /// <summary>Adds a text; false if the list is full.</summary>
    public bool SetText(string value)
    {
        bool hasRoom = TextList.Size() < TEXT_SIZE;
        if (hasRoom)
            TextList.Add(value);
        return hasRoom;
    }

    public bool SetValue(int value)
    {
        bool hasRoom = ValueList.Size() < VALUE_SIZE;
        if (hasRoom)
            ValueList.Add(value);
        return hasRoom;
    }
}
