namespace Vorna;

public partial class DBoardManager;
