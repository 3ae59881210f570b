using R3;
using XDR;

namespace Vorna;

/// <summary>The response stream of one request. It keeps the request, so that it can be retried if the stream ends empty.</summary>
sealed class AnswerStream(IMessage request, Observable<DResponse> answers) : Observable<DResponse>
{
    public IMessage Request => request;

    protected override IDisposable SubscribeCore(Observer<DResponse> observer) => answers.Subscribe(observer.Wrap());
}
