/*
 * Builds picture and text names from the event's bundle name and the node's step, which must
 * therefore match the numbering of the assets.
 */
namespace Vorna;

/// <summary>A page of the guide to collect events, with the picture and text of the running event.</summary>
public sealed class DTutorialCollectEvent : TutorialStepPage
{
    public override void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        base.SetPopupInfo(popupNode, popup);
        // Without the event's attribute, only what the base class sets is shown.
        if (popupNode.Attribute is not DTutorialCollectEventAttribute attribute) return;
        SetImage(popupNode, attribute);
        SetDescription(popupNode, attribute);
    }

    /// <summary>
    /// Step 2 asks for Img_Tutorial_Collect_Event_002.
    /// </summary>
    public void SetImage(TutorialPopupNode node, DTutorialCollectEventAttribute attribute) =>
        DCollectEventUtil.SetSprite(_image, attribute.BundleName, $"Img_Tutorial_Collect_Event_00{node.Step}", isNativeSize: true);

    public void SetDescription(TutorialPopupNode node, DTutorialCollectEventAttribute attribute)
    {
        // Step 1 uses a text common to the events; step 2 appends _02 to the event's own key.
        string ofEvent = DCollectEventUtil.GetStringKey(attribute.BundleName, "Event_CollectEvent_Desc_{0}_TutorialPopUp");
        _descriptText.text =
            StringDescriptor.GetString(node.Step == 1 ? "Event_CollectEvent_Desc_Com_TutorialPopUp" : $"{ofEvent}_{node.Step:00}");
    }
}
