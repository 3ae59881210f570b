namespace VUdozid;

public enum MLogLevel { INFO = 1, WARNING = 2, ERROR = 4 }

public static class MLogLevelExtention
{
    public static int getAllLevelCode() => Enum.GetValues<MLogLevel>().Sum(level => (int)level);
    public static bool Contains(this MLogLevel level, int levelSum) => ((int)level & levelSum) == (int)level;
}
