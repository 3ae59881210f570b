using R3;
using XDR;

namespace Vorna;

/// <summary>The stream of one request's answer. It knows the request, so that one that ends without an answer can be sent again.</summary>
sealed class AnswerStream(IMessage request, Observable<DResponse> answers) : Observable<DResponse>
{
    public IMessage Request => request;

    protected override IDisposable SubscribeCore(Observer<DResponse> observer) => answers.Subscribe(observer.Wrap());
}
