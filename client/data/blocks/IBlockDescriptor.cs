namespace Vorna;

/// <summary>A row of one of the six kinds of blocks.</summary>
public interface IBlockDescriptor
{
    /// <summary>Creates the properties for a new block of this row. Each kind ignores the arguments that it doesn't need.</summary>
    DBlockProperty CreateProperty(IActing? acting, int step);
    bool IsColorble();
    DBlockTemplateDescriptor TemplateDescriptor { get; }
}

/// <summary>The table of one kind of blocks.</summary>
public interface IBlockDescriptorManager : IReceivedDescriptorManager
{
    /// <summary>The template of the kind, 0 until the table has rows.</summary>
    int TemplateId { get; }
    Type GetManagedType();
    IBlockDescriptor Get(int id);
    /// <summary>The one row of that colour; null for kinds without colour.</summary>
    IBlockDescriptor? Get(Enum_BlockColor color);
    List<IBlockDescriptor> GetAll();
}
