using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;

namespace Vorna.Server;

/// <summary>Gives out the files below one folder, and nothing else.</summary>
sealed class ContentFiles(string? folder)
{
    private readonly IFileProvider _files = Directory.Exists(folder)
        ? new PhysicalFileProvider(Path.GetFullPath(folder))
        : new NullFileProvider();

    public async Task Answer(HttpContext context, PathString path)
    {
        var file = _files.GetFileInfo(path.Value ?? "");
        if (!file.Exists || file.IsDirectory)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentType = "application/octet-stream";
        context.Response.ContentLength = file.Length;
        if (!HttpMethods.IsHead(context.Request.Method))
            await context.Response.SendFileAsync(file, context.RequestAborted);
    }
}
