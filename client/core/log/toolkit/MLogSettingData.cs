using System.Xml.Serialization;

namespace VUdozid;

/// <summary>The document that says which loggers there are and what they write.</summary>
public sealed class MLogSettingData
{
    public List<MLogger> loggerList = [];
    public MLogCategoryData? logCategory;

    /// <summary>What the log uses now.</summary>
    public static MLogSettingData Create() => new() { loggerList = Vorna.Debug.loggerList, logCategory = Vorna.Debug.logCategory };

    /// <exception cref="InvalidOperationException">The text is no such document.</exception>
    public static MLogSettingData Read(string xml) =>
        (MLogSettingData)new XmlSerializer(typeof(MLogSettingData)).Deserialize(new StringReader(xml))!;
}
