namespace Vorna;

public static class DFileIOUtil
{
    public static byte[] FileConvertToBytes(string filePath) => File.ReadAllBytes(filePath);
    public static void BytesConvertToFile(byte[] bytes, string filePath) => File.WriteAllBytes(filePath, bytes);

    public static void BytesConvertToFileIfFileCurrentDirectoryNotExistThenCreateDirectoryFirst(byte[] bytes, string filePath)
    {
        if (Path.GetDirectoryName(filePath) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        BytesConvertToFile(bytes, filePath);
    }

    public static void DeleteDirectory(string folderPath, bool isRecursive)
    {
        if (Directory.Exists(folderPath)) Directory.Delete(folderPath, isRecursive);
    }

    /// <summary>Removes the parent folders that deleting a file has left empty.</summary>
    public static void IfDeletedFileCurrentDirectoryIsEmptyDeleteRecursively(string filePath)
    {
        for (string? folder = Path.GetDirectoryName(filePath); !string.IsNullOrEmpty(folder)
            && Directory.Exists(folder); folder = Path.GetDirectoryName(folder))
        {
            if (Directory.EnumerateFileSystemEntries(folder).Any()) return;
            Directory.Delete(folder);
        }
    }

    // Agreed names that nothing uses at present.
    public static bool CheckFileIsExist(string filePath) => File.Exists(filePath);

    public static void DeleteFile(string filePath)
    {
        if (File.Exists(filePath)) File.Delete(filePath);
        else Debug.LogErrorFormat("The {0} you want to delete is not exist", filePath);
    }
}
