/*
 * Feeds randomly damaged server answers to AnswerReader.Read until the time is up and checks what
 * each one costs in memory. A round builds a valid body from one to three filled messages, damages
 * it and reads it, and an exception other than OutOfMemoryException counts as a refusal. The seed
 * drives the random choices of its round, so the seed in a failure message is enough to rebuild
 * the input.
 */
using System.Diagnostics;
using System.Globalization;
using Vorna.Protocol;

namespace Vorna.Tests;

public class BrokenAnswerTests
{
    /// <summary>
    /// Runs for VORNA_BROKEN_SECONDS (default 2). Any input is read or refused, and allocates no more than its size justifies.
    /// </summary>
    [Fact]
    public void Any_bytes_are_read_or_refused()
    {
        double seconds = double.Parse(Environment.GetEnvironmentVariable("VORNA_BROKEN_SECONDS") ?? "2", CultureInfo.InvariantCulture);
        var answers = MessageClass.All.Where(c => c.Name.StartsWith("VORNA_RES_") || c.Name.StartsWith("VORNA_PUSH_")).ToArray();
        var clock = Stopwatch.StartNew();
        for (int seed = 0; clock.Elapsed.TotalSeconds < seconds; seed++)
        {
            var random = new Random(seed);
            byte[] body = ScriptedServer.Body(0,
                [.. random.GetItems(answers, random.Next(1, 4)).Select(type => ProtocolMessages.Filled(type, random))]);
            for (int flips = random.Next(6); flips > 0; flips--)
                body[random.Next(16, body.Length)] = (byte)(random.Next(3) == 0 ? 0xFF : random.Next(256));
            // The cut length runs from 0 to one less than the body, so an empty answer can occur.
            if (random.Next(4) == 0)
                body = body[..random.Next(body.Length)];

            long before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                AnswerReader.Read(body, isGzip: random.Next(20) == 0);
            }
            catch (Exception failure) when (failure is not OutOfMemoryException)
            {
            }
            long taken = GC.GetAllocatedBytesForCurrentThread() - before;
            // A body of 1,000 bytes, for example, must cost less than 400,000.
            Assert.True(taken < 200_000 + 200L * body.Length, $"seed {seed}: {taken} bytes for {body.Length}");
        }
    }
}
