using System.Globalization;

namespace Vorna;

/// <summary>
/// A block's address in the tables, read from the decimal digits of one number: two for the template, four for the block, two for the step.
/// </summary>
public class DBlockSpecifier
{
    public const int DIGIT_OF_TEMPLATE_ID = 2, DIGIT_OF_BLOCK_ID = 4, DIGIT_OF_STEP = 2;

    public int TemplateId { get; }
    public int DetailId { get; }
    public int Step { get; } = 1;

    /// <exception cref="InvalidDataException">The number has too few digits to name a block.</exception>
    public DBlockSpecifier(int specifierId)
    {
        string digits = specifierId.ToString(CultureInfo.InvariantCulture);
        if (digits.Length < DIGIT_OF_TEMPLATE_ID + DIGIT_OF_BLOCK_ID)
            throw new InvalidDataException($"{digits} names no block.");
        TemplateId = Part(digits, 0, DIGIT_OF_TEMPLATE_ID);
        DetailId = Part(digits, DIGIT_OF_TEMPLATE_ID, DIGIT_OF_BLOCK_ID);
        if (digits.Length > DIGIT_OF_TEMPLATE_ID + DIGIT_OF_BLOCK_ID + 1)
            Step = Part(digits, DIGIT_OF_TEMPLATE_ID + DIGIT_OF_BLOCK_ID, DIGIT_OF_STEP);
    }

    public IBlockDescriptor GetDescriptor() => Blocks.GetBlockDescriptor(TemplateId, DetailId);
    public IBlockDescriptor? GetDescriptor(Enum_BlockColor color) => Blocks.GetBlockDescriptor(TemplateId, color);

    /// <summary>All rows of the template's kind when no block is named, else the one.</summary>
    public List<IBlockDescriptor> GetDescriptors() => DetailId < 1 ? Blocks.GetBlockDescriptor(TemplateId) : [GetDescriptor()];

    private static DBlockDescriptorManager Blocks => GameData.BlockDescriptorManager;

    private static int Part(string digits, int at, int length) =>
        int.Parse(digits.AsSpan(at, length), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
}
