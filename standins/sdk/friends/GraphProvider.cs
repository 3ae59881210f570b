namespace Vorna.StandIn;

/// <summary>A provider of the SDK, or one that a caller has made and that answers for itself.</summary>
class GraphProvider(AuthProvider id = AuthProvider.AuthProviderNone) : NativeObject
{
    private nint _callersId;
    private bool _isAsking;

    public void DirectorConnect(nint providerId) => _callersId = providerId;

    public unsafe AuthProvider ProviderId()
    {
        if (_callersId == 0 || _isAsking) // the caller's override may ask its base
            return id;
        _isAsking = true;
        var answer = (AuthProvider)((delegate* unmanaged[Cdecl]<int>)_callersId)();
        _isAsking = false;
        return answer;
    }
}
