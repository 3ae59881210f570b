/*
 * Carries a server message to a popup; both of its callbacks do nothing.
 */
namespace Vorna;

public sealed class DLoginPresenceEvenePopupComponent_Notify(IServerMessage message) : IPopupComponent
{
    public IServerMessage Message => message;

    public void Init(DPopupBase popup) { }
    public void OnCompleteOpenAnim() { }
}
