namespace Vorna;

public static class DSoundPlayer
{
    public static void StopBGM(float fadeSeconds) { }
}
