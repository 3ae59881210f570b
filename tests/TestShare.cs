using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestCaseOrderer("Vorna.Tests.TestShare", "Vorna.Tests")]

namespace Vorna.Tests;

/// <summary>Lets several processes share the tests: with VORNA_TEST_SHARE=2/4, this one runs the second of four shares.</summary>
public sealed class TestShare : ITestCaseOrderer
{
    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> testCases) where T : ITestCase
    {
        int[] share = [.. (Environment.GetEnvironmentVariable("VORNA_TEST_SHARE") ?? "1/1").Split('/').Select(int.Parse)];
        return testCases.Where(test => test.UniqueID.Sum(letter => letter) % share[1] == share[0] - 1).OrderBy(test => test.UniqueID);
    }
}
