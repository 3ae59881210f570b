using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorna.Engine;

/// <summary>The options of a file dialog.</summary>
/// <param name="Place">The folder to begin in, with a separator at its end, or the file to propose.</param>
/// <param name="Extension">The extension of the files to show, without its dot.</param>
public sealed record FileDialogOptions(string Title, string Place, string Extension, bool IsForSaving);

/// <summary>The system's own dialogs for choosing a file. Frames keep running while one is open.</summary>
public static unsafe class FileDialog
{
    /// <summary>The system reads the filter until the dialog closes, so it is kept in unmanaged memory.</summary>
    private sealed record Open(Action<string?> Answer, Action<string> Fail, nint Filter, nint Ending);

    /// <param name="answer">Gets the file, or null when the dialog was cancelled; on the main thread, in a later frame.</param>
    /// <param name="fail">Gets the reason instead if no dialog is available: without a window, or on a bare desktop.</param>
    public static void Show(FileDialogOptions question, Action<string?> answer, Action<string> fail)
    {
        if (Window.Handle == null)
        {
            MainThread.Post(() => fail("there is no window"));
            return;
        }
        var open = new Open(answer, fail, Marshal.AllocCoTaskMem(sizeof(SDL_DialogFileFilter)),
            Marshal.StringToCoTaskMemUTF8(question.Extension));
        *(SDL_DialogFileFilter*)open.Filter = new() { name = (byte*)open.Ending, pattern = (byte*)open.Ending };

        var settings = SDL_CreateProperties();
        SDL_SetPointerProperty(settings, SDL_PROP_FILE_DIALOG_WINDOW_POINTER, (nint)Window.Handle);
        SDL_SetPointerProperty(settings, SDL_PROP_FILE_DIALOG_FILTERS_POINTER, open.Filter);
        SDL_SetNumberProperty(settings, SDL_PROP_FILE_DIALOG_NFILTERS_NUMBER, 1);
        SDL_SetStringProperty(settings, SDL_PROP_FILE_DIALOG_TITLE_STRING, question.Title);
        SDL_SetStringProperty(settings, SDL_PROP_FILE_DIALOG_LOCATION_STRING, question.Place);
        var kind = question.IsForSaving ? SDL_FileDialogType.SDL_FILEDIALOG_SAVEFILE : SDL_FileDialogType.SDL_FILEDIALOG_OPENFILE;
        SDL_ShowFileDialogWithProperties(kind, &OnClosed, GCHandle.ToIntPtr(GCHandle.Alloc(open)), settings);
        SDL_DestroyProperties(settings);
    }

    // Called on any thread. No list means a failure, an empty one a cancelled dialog.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnClosed(nint kept, byte** files, int filter)
    {
        var handle = GCHandle.FromIntPtr(kept);
        var open = (Open)handle.Target!;
        handle.Free();
        string? reason = files == null ? SDL_GetError() ?? "" : null;
        string? file = files == null ? null : Marshal.PtrToStringUTF8((nint)files[0]);
        MainThread.Post(() =>
        {
            Marshal.FreeCoTaskMem(open.Filter);
            Marshal.FreeCoTaskMem(open.Ending);
            if (reason != null) open.Fail(reason);
            else open.Answer(string.IsNullOrEmpty(file) ? null : file);
        });
    }
}
