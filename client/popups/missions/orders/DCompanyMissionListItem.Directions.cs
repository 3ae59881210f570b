/*
 * Plays the timed sequences of an order's page as routines. Opening the doors fades out what is on
 * them, runs the door clip and hides the doors. Finishing an order rolls the lines off, then
 * DoCompleteStampDirection stamps the boxes, restores the title and shows the order's reward. The
 * door and stamp sequences each take the popup's event lock and release it; DoSetRewardDirection
 * leaves that to the callback of its caller.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

// The opening of the doors, and the end of an order: the parcels roll away and stamps take their places.
public sealed partial class DCompanyMissionListItem
{
    private const float FadeSeconds = 0.15f, RollSeconds = 1, LineGap = 0.2f, StampGap = 0.04f;

    public IEnumerator<Wait> DoOpenDoorCompanyMission(Action? onComplete)
    {
        var popup = Popup;
        DSoundPlayer.PlaySound("SFX_UI_CompanyMission_Open");
        popup.SetEventLock();
        try
        {
            // Switched on before the clip runs, so the inside is there to see as the doors open.
            _inside.ForEach(part => part.SetActive(true));
            foreach (var part in OnDoors) DUIUtil.DoGraphicAlpha(part, 1, 0, FadeSeconds);
            yield return Wait.For(_doorAnim.Play(OPEN_DOOR));
            foreach (var part in OnDoors)
            {
                // Full alpha is restored while hiding, so the part isn't invisible when it is next
                // switched on.
                DUIUtil.SetUINodeAlpha(part, 1);
                part.GameObject.SetActive(false);
            }
            ShowDoors(false);
        }
        finally { popup.Alive()?.ReleaseEventLock(); }   // also when a page that was still sliding leaves the list
        onComplete?.Invoke();
    }

    public IEnumerator<Wait> DoSetRewardDirection(Action? onComplete)
    {
        DSoundPlayer.PlaySound("SFX_UI_CompanyMission_Set_Complete");
        _titleLayer.SetActive(false);
        Popup.InactiveCompanyMissionDescription();
        Popup.ActiveCompleteSetText(true);
        yield return Wait.Seconds(1);

        foreach (var line in MissionGroupList)
        {
            DSoundPlayer.PlaySound("SFX_UI_CompanyMission_BoxMove");
            StartRoutine(DUIUtil.DoToMove(line.MIssionListRoot, RollSeconds, Vector3.Zero, new Vector3(line.RailWidth(), 0, 0)));
            line.StartRailAni(RollSeconds);
            // Lines start 0.2 s apart and the last one gets its full second: with three, the wait
            // ends after 1.4 s.
            yield return Wait.Seconds(line == MissionGroupList[^1] ? RollSeconds : LineGap);
        }
        StopRoutines();   // otherwise the last row's move would end after it has been reset
        MissionGroupList.ForEach(line => line.StopRailAni());
        onComplete?.Invoke();
        OnCompletePresentBoxMove();
    }

    public void OnCompletePresentBoxMove() => StartRoutine(DoCompleteStampDirection());

    public IEnumerator<Wait> DoCompleteStampDirection()
    {
        Popup.SetEventLock();
        var boxes = MissionGroupList.SelectMany(line => line.MissionSlotList).ToList();
        boxes.ForEach(box => box.ReadyShowStamp());
        // Brings the rolled-away rows back, after the boxes have been readied for their stamps.
        MissionGroupList.ForEach(line => line.MIssionListRoot.AnchoredPosition = Vector2.Zero);
        foreach (int i in DMathUtil.GetRandValuesFromRange(0, boxes.Count, boxes.Count))
        {
            boxes[i].ShowStamp();
            yield return Wait.Seconds(StampGap);
        }

        Popup.ActiveCompleteSetText(false);
        _setRewardUI.GameObject.SetActive(false);
        _titleLayer.SetActive(true);
        Popup.OnOpenCompleteComapnyMissionSet(this);
        Popup.ActiveCompanyMissionDescription();
        Popup.ReleaseEventLock();
        OpenSetReward();
    }

    public void OpenSetReward()
    {
        // Shows the first reward only; an empty list opens no popup.
        if (_missionDesc.CompanyMissionSet.rewardList is [var reward, ..])
            DRewardNotiPopup.Address.Open()?.SetReward(reward, DRewardNotiPopup.Type.COMPANYMISSION_REWRAD);
    }
}
