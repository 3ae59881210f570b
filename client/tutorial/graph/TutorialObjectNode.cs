using Vorna.Engine;

namespace Vorna;

public enum DTutorialObjectType { Popup, Scene }

/// <summary>An object to switch: an active one found by name or path, or a child of that.</summary>
[Wired]
public sealed class DTutorialObject
{
    public bool Active;
    public DTutorialObjectType Type;
    public string ParentName = "", ChildName = "";
}

/// <summary>Switches objects on or off, and advances.</summary>
public sealed class TutorialObjectNode : TutorialBaseNode
{
    public List<DTutorialObject> Objects = [];

    private bool _isNext;

    protected override void OnEnterState()
    {
        foreach (var entry in Objects)
        {
            var parent = Find.ByName(entry.ParentName);
            var target = entry.ChildName == "" ? parent : parent?.Find(entry.ChildName);
            target?.SetActive(entry.Active);
        }
        _isNext = false;
    }

    public override void UpdateNode(float delta)
    {
        if (_isNext) return;
        _isNext = true;
        MoveNext();
    }
}
