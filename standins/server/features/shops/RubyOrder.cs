using System.Security.Cryptography;
using System.Text;

namespace Vorna.Server;

/// <summary>An order of rubies: opened by the player, paid when the store confirms it, granted once.</summary>
/// <param name="Secret">The hash of its return parameter, which only the player and the store know.</param>
/// <param name="Day">The day whose parcel it is, as <see cref="Calendar.DayNumber"/> counts.</param>
/// <param name="StoreOrderNo">The store's own number for it; null while it isn't paid.</param>
sealed record RubyOrder(string Id, long UserNo, int ProductId, string Secret, int Day, string? StoreOrderNo, bool IsGranted)
{
    public const string Table = """
        CREATE TABLE rubyOrders (
            orderId TEXT PRIMARY KEY, userNo INTEGER NOT NULL, productId INTEGER NOT NULL, secret TEXT NOT NULL, day INTEGER NOT NULL,
            storeOrderNo TEXT, isGranted INTEGER NOT NULL);
        CREATE INDEX rubyOrdersOfPlayer ON rubyOrders (userNo, day);
        """;

    public static string SecretOf(string returnParam) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(returnParam)));

    /// <summary>Returns null unless the id and the return parameter match.</summary>
    public static RubyOrder? Find(PlayerStore store, string orderId, string returnParam) => store
        .Rows("SELECT * FROM rubyOrders WHERE orderId = $1 AND secret = $2", Read, orderId, SecretOf(returnParam))
        .SingleOrDefault();

    public static List<RubyOrder> PaidButNotGranted(PlayerStore store, long userNo) =>
        store.Rows("SELECT * FROM rubyOrders WHERE userNo = $1 AND storeOrderNo IS NOT NULL AND NOT isGranted", Read, userNo);

    public static bool IsAnyPaid(PlayerStore store, long userNo, int day) =>
        store.Run("SELECT 1 FROM rubyOrders WHERE userNo = $1 AND day = $2 AND storeOrderNo IS NOT NULL", userNo, day) != null;

    public void Save(PlayerStore store) =>
        store.Run("REPLACE INTO rubyOrders VALUES ($1, $2, $3, $4, $5, $6, $7)",
            Id, UserNo, ProductId, Secret, Day, StoreOrderNo, IsGranted);

    private static RubyOrder Read(Microsoft.Data.Sqlite.SqliteDataReader row) => new(
        row.GetString(0), row.GetInt64(1), row.GetInt32(2), row.GetString(3), row.GetInt32(4), row.IsDBNull(5) ? null : row.GetString(5),
        row.GetBoolean(6));
}
