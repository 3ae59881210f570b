namespace XDR;

/// <summary>
/// What every message and record of the game server's protocol is. The classes are written by the build from messages.txt.
/// </summary>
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

    /// <summary>True while the object travels inside another message, where it has no id.</summary>
    public abstract void SetSubMessageFlag(bool flag);

    public abstract bool GetSubMessageFlag();

    protected XDRException WrongIdentifier() => new($"{GetName()}.Load() - Invalid message identifier");
}
