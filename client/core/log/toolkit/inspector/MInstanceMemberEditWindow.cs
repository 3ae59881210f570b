using System.Numerics;
using Vorna.Engine;

namespace VUdozid;

/// <summary>The window around the editor of a value.</summary>
public sealed class MInstanceMemberEditWindow : MWindow
{
    private MInstanceMemberEditItem _editor = null!;

    protected override string Title => _editor.itemType == MInstanceMemberEditItem.ItemType.INSTANCE ? "Edit an entry" : "Edit a member";
    protected override float Height => 186;
    protected internal override bool IsModal => true;

    public static void Show(MInstanceMemberEditItem editor)
    {
        var window = new GameObject("[VUdozid EditWindow]").Add<MInstanceMemberEditWindow>();
        window.GameObject.Persist();
        window._editor = editor;
        editor.CloseAction = window.Close;
    }

    protected override void OnGUIContent(Vector2 size) => _editor.OnGUI(size);
}
