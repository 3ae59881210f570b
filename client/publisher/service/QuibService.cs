/*
 * Takes its whole behaviour from AbstractQuibService and adds nothing.
 */
namespace VORNA.Quib;

public sealed class QuibService : AbstractQuibService;
