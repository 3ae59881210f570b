/*
 * Connects the web server to a single delegate: each request gets a new DefaultHttpContext over
 * the server's features, and disposing of it does nothing.
 */
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Vorna.Server;

/// <summary>Passes each web request to one function.</summary>
sealed class Pages(RequestDelegate answer) : IHttpApplication<HttpContext>
{
    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public Task ProcessRequestAsync(HttpContext context) => answer(context);

    public void DisposeContext(HttpContext context, Exception? exception)
    {
    }
}
