/*
 * Fills a list with the steps of one home from the server's answer. The list is emptied before the
 * answer is checked, so a missing answer leaves it empty rather than showing the rows of another
 * home.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>All steps of a home, with what each brings.</summary>
public sealed class DStepRewardPopup : DPopupBase
{
    public static readonly PopupAddress<DStepRewardPopup> Address = new("CharacterManagement/StepRewardPopup");

    [Wired] private DStepRewardListBox _rewardListBox = null!;
    [Wired] private Button _closeBtn = null!;
    [Wired] private Label _titleText = null!, _commetText = null!;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(CloseWithSoundCancel);
        DUIUtil.BindText(_titleText, "Manage_DioramaStepUp_Words_StepReward");
        DUIUtil.BindText(_commetText, "Manage_DioramaStepUp_Desc_StepReward");
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        _rewardListBox.Initialize();
        _rewardListBox.Clear();
        if (response?.GetResponseMessage<VORNA.Network.Request.DioramaStepUpReward>() is not { } answer)
            return;
        // The home's id is taken from the request that this response belongs to, and the rows need
        // it to find the toy and the thumbnails.
        int dioramaId = response.GetRequestMessage<VORNA_REQ_DioramaStepUpReward>()!.dioramaId;
        var first = new DioramaStepUpReward { step = 0, rewardList = [] };   // every home has it from the start
        // Records without rewards get no row. The added first record has an empty reward list, so
        // it is put in after that filter and shows as STEP 1.
        foreach (var record in answer.stepUpRewardList.Where(record => record.rewardList.Count > 0).Prepend(first))
            _rewardListBox.AddItem(new DStepRewardListItemDescription(record, dioramaId));
        _rewardListBox.ResetToInitPosition();
    }
}
