using System.Xml.Serialization;
using Vorna;

namespace VUdozid;

/// <summary>Picks messages by level and category, and hands them to its writers.</summary>
public sealed class MLogger
{
    public enum LoggerType { DEFAULT, EDIT_ONLY }

    public bool isActive = true;
    public string name = "";
    public bool isEditorOpen = true;
    public LoggerType loggerType;
    public bool isInfoEnable = true, isWarnningEnable = true, isErrorEnable = true;
    public List<string> categoryStringList = [];

    public bool isChanged { get; set; }

    [XmlElement("LogConsoleWriter", typeof(MLogConsoleWriter))]
    [XmlElement("LogFileWriter", typeof(MLogFileWriter))]
    [XmlElement("LogGUIWriter", typeof(MLogGUIWriter))]
    [XmlElement("MLogPopupWriter", typeof(MLogPopupWriter))]
    [XmlElement("LogSocketWriter", typeof(MLogSocketWriter))]
    [XmlElement("LogSpreadsheetWriter", typeof(MLogSpreadsheetWriter))]
    public List<MLogWriter> writerList = [];

    public void SetDefault()
    {
        (loggerType, name) = (LoggerType.DEFAULT, "Default Logger");
        (isInfoEnable, isWarnningEnable, isErrorEnable) = (true, true, true);
        categoryStringList = [.. Enum.GetNames<LogCategory>()];
        writerList = [new MLogGUIWriter()];
    }

    public void Init()
    {
        checkCategoryStringList();
        writerList.ForEach(writer => writer.Init());
    }

    public void checkCategoryStringList() => categoryStringList.RemoveAll(name => !Enum.GetNames<LogCategory>().Contains(name));

    public bool checkLevelEnable(MLogLevel level) => level switch
    {
        MLogLevel.INFO => isInfoEnable,
        MLogLevel.WARNING => isWarnningEnable,
        MLogLevel.ERROR => isErrorEnable,
        _ => false
    };

    public bool checkCategoryEnable(LogCategory category) => categoryStringList.Contains(category.ToString());

    public void WriteLog(MLogData data)
    {
        if (loggerType == LoggerType.EDIT_ONLY || !checkLevelEnable(data.level) || !checkCategoryEnable(data.category))
            return;
        writerList.ForEach(writer => writer.Write(data));
    }
}
