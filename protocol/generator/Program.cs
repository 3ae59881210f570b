using Vorna.Protocol.Generator;

// generator messages SCHEMA-FOLDER OUTPUT
// generator models SCHEMA-FOLDER OUTPUT DEPARTURES
var schema = new Schema(args[1]);
string code = args[0] switch
{
    "messages" => new MessageClasses(schema).Write(),
    "models" => new ModelClasses(schema, args[3]).Write(),
    _ => throw new ArgumentException($"unknown command {args[0]}"),
};
Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(args[2]))!);
File.WriteAllText(args[2], code);
