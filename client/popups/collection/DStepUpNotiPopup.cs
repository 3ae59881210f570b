/*
 * Defines the popup's address, a message that carries candidate toys, and a callback that may be
 * left null.
 */
using VORNA.Network;

namespace Vorna;

public sealed class DStepUpNotiPopup : DPopupBase
{
    public static readonly PopupAddress<DStepUpNotiPopup> Address = new("CharacterManagement/StepUpNotiPopup");

    public sealed class StepUpCandidateInfo : ICustomMessage
    {
        public List<Character> candidates = [];
    }

    public Action? OnSkipNoticeAction { get; set; }
}
