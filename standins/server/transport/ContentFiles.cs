using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;

namespace Vorna.Server;

/// <summary>Serves the files below one folder, and nothing else.</summary>
sealed class ContentFiles(string? folder)
{
    private readonly IFileProvider _files = Directory.Exists(folder)
        ? new PhysicalFileProvider(Path.GetFullPath(folder))
        : new NullFileProvider();

    public async Task Answer(HttpContext context, PathString path)
    {
        var file = _files.GetFileInfo(path.Value ?? "");
        if (!file.Exists || !IsPlainFile(file.PhysicalPath!))
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentType = "application/octet-stream";
        context.Response.ContentLength = file.Length;
        if (!HttpMethods.IsHead(context.Request.Method))
            await context.Response.SendFileAsync(file, context.RequestAborted);
    }

    // Rejects symbolic links, which could lead anywhere, and file names with a trailing slash, which the provider would accept.
    private bool IsPlainFile(string path)
    {
        if (Path.EndsInDirectorySeparator(path)) return false;
        string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder!));
        for (string part = path; part.Length > root.Length; part = Path.GetDirectoryName(part)!)
        {
            if (File.GetAttributes(part).HasFlag(FileAttributes.ReparsePoint)) return false;
        }
        return true;
    }
}
