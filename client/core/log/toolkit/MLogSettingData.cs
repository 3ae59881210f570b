using System.Xml.Serialization;

namespace VUdozid;

/// <summary>The document that defines the loggers and what they write.</summary>
public sealed class MLogSettingData
{
    public List<MLogger> loggerList = [];
    public MLogCategoryData? logCategory;

    /// <exception cref="InvalidOperationException">The text is not a valid settings document.</exception>
    public static MLogSettingData Read(string xml) =>
        (MLogSettingData)new XmlSerializer(typeof(MLogSettingData)).Deserialize(new StringReader(xml))!;

    // Agreed names that nothing uses at present.
    /// <summary>The current settings.</summary>
    public static MLogSettingData Create() => new() { loggerList = Vorna.Debug.loggerList, logCategory = Vorna.Debug.logCategory };
}
