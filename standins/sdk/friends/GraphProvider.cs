namespace Vorna.StandIn;

/// <summary>One of the SDK's providers, or a caller's subclass that supplies its own id.</summary>
class GraphProvider(AuthProvider id = AuthProvider.AuthProviderNone) : NativeObject
{
    private nint _callersId;
    private bool _isAsking;

    public void DirectorConnect(nint providerId) => _callersId = providerId;

    public unsafe AuthProvider ProviderId()
    {
        if (_callersId == 0 || _isAsking)   // the caller's override may call the base method
            return id;
        _isAsking = true;
        var answer = (AuthProvider)((delegate* unmanaged[Cdecl]<int>)_callersId)();
        _isAsking = false;
        return answer;
    }
}
