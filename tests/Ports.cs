using System.Net;
using System.Net.Sockets;

namespace Vorna.Tests;

internal static class Ports
{
    /// <summary>A local port that nothing listens on right now.</summary>
    public static int Free()
    {
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return ((IPEndPoint)socket.LocalEndPoint!).Port;
    }
}
