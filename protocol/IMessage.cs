namespace XDR;

/// <summary>The base class of all messages and records of the game protocol. The build generates the classes from messages.txt.</summary>
public abstract class IMessage
{
    public abstract int GetID();

    /// <summary>The class's name, which is also the path that a request is posted to.</summary>
    public abstract string GetName();

    /// <summary>The number of bytes that <see cref="Save"/> would write now.</summary>
    public abstract int GetLength();

    public abstract void Save(MessageWriter writer);

    /// <summary>Reads into this object. A wrong id fails before anything has changed.</summary>
    public abstract void Load(MessageReader reader);

    /// <summary>True while the object is serialised inside another message, where it has no id.</summary>
    public abstract void SetSubMessageFlag(bool flag);

    public abstract bool GetSubMessageFlag();

    protected XDRException WrongIdentifier() => new($"{GetName()}.Load() - Invalid message identifier");
}
